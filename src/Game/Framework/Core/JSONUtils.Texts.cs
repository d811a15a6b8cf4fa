using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;
using Kinloft.Common.Infrastructure.Serialization;

namespace Hollyrest;

public static partial class JSONUtils
{
    static readonly MiniJsonSerializer reader = new();

    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        // Property names in content may start with a lower-case letter.
        PropertyNameCaseInsensitive = true,
        // Explicit resolver: Set calls GetTypeInfo, which fails if nothing has been serialised with these options before.
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        // HTML escaping isn't needed, since the JSON never ends up in a web page.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    sealed record SerializedList<T>(List<T>? list);

    // ---- reading ----

    /// Any JSON as dictionaries, lists and plain values; null when the text is damaged.
    public static object? Parse(string? json)
    {
        try { return string.IsNullOrEmpty(json) ? null : reader.Deserialize<object>(json); }
        catch (JsonException) { return null; }
    }

    /// Parses a JSON object. For any other text, the result is null if T is object, and an empty dictionary otherwise.
    public static Dictionary<string, T?>? ProcessToDict<T>(string? json)
    {
        var parsed = Parse(json) as Dictionary<string, object?>;
        return typeof(T) == typeof(object)
            ? parsed as Dictionary<string, T?>
            : parsed?.ToDictionary(static member => member.Key, static member => (T?)member.Value) ?? [];
    }

    /// Parses the array "list" of a JSON object. Malformed text is logged and gives an empty list.
    public static List<T> ProcessToList<T>(string? json)
    {
        if (string.IsNullOrEmpty(json)) return [];
        try { return JsonSerializer.Deserialize<SerializedList<T>>(json, options)?.list ?? []; }
        catch (JsonException exception)
        {
            Log.LogException(exception, "failed to parse\n" + json);
            return [];
        }
    }

    public static T? ProcessToObject<T>(string json) => JsonSerializer.Deserialize<T>(json, options);

    /// Copies the values in the JSON text to the members of obj. An invalid value throws before any member is changed.
    public static T Set<T>(string json, T obj) where T : class
    {
        using var document = JsonDocument.Parse(json);
        var changes = new List<Action>();
        foreach (var written in document.RootElement.EnumerateObject())
        {
            var member = options.GetTypeInfo(typeof(T)).Properties.FirstOrDefault(one => one.Name.Equals(written.Name, StringComparison.OrdinalIgnoreCase));
            if (member?.Set is not { } set) continue;
            object? value = written.Value.Deserialize(member.PropertyType, options);
            changes.Add(() => set(obj, value));
        }
        changes.ForEach(static change => change());
        return obj;
    }

    // ---- lists in the columns of content ----

    public static List<int> ToSmallIntList(string? jsonString) => ToSmallList(jsonString, static item => int.Parse(item, CultureInfo.InvariantCulture));

    /// Accepts numbers in quotes; text that isn't a number counts as 0.
    public static List<double> ToSmallDoubleListFromStringArray(string? jsonString) =>
        ToSmallList(jsonString?.Trim(), static item =>
            double.TryParse(item.Trim(" \""), NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : 0);

    public static List<T> ToSmallObjectList<T>(string? jsonString) => string.IsNullOrEmpty(jsonString) ? [] : ProcessToList<T>($$"""{"list":{{jsonString}}}""");

    /// Parses each innermost array of a nested JSON array with func.
    public static List<List<T>> ToNestedList<T>(string? jsonString, Func<string, List<T>> func) =>
        [.. InnerList().Matches(jsonString ?? "").Select(list => func(list.Value))];

    public static List<List<int>> ToNestedSmallIntList(string? jsonString) =>
        ToNestedList(string.Concat((jsonString ?? "").Where(static letter => !char.IsWhiteSpace(letter))), ToSmallIntList);

    public static List<List<T>> ToNestedSmallObjectList<T>(string? jsonString) => ToNestedList(jsonString, ToSmallObjectList<T>);

    delegate T Reading<out T>(ReadOnlySpan<char> item);

    /// Splits a flat array at its commas, which is faster than a JSON parser.
    static List<T> ToSmallList<T>(string? text, Reading<T> read)
    {
        if (text is null or { Length: < 3 }) return [];
        var items = text.AsSpan()[1..^1];
        var list = new List<T>();
        foreach (var item in items.Split(',')) list.Add(read(items[item]));
        return list;
    }

    [GeneratedRegex(@"\[[^\[\]]*\]")] private static partial Regex InnerList();

    // ---- writing ----

    public static string ToJsonString(object? o) => JsonSerializer.Serialize(o, options);

    /// Writes a list as a named member, for a JSON object that is concatenated by hand.
    public static string ToJSON<T>(List<T>? list, string name) => $"\"{name}\" : {ToJsonString(list ?? [])}";

    /// Wraps the JSON in double quotes and replaces those inside with single quotes.
    public static string JSONToSQLString(string json) => $"\"{json.Replace('"', '\'')}\"";

    public static string Wrap(string str, string s) => s + str + s;

    public static void TrimLastChar(StringBuilder sb) => sb.RemoveLast(1);

    public static void Print(object? o) => Output.Error(ToJsonString(o));
}
