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
        // Content writes names small.
        PropertyNameCaseInsensitive = true,
        // Named here because Set may come before the first reading or writing, which would fill it in.
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        // Nothing of it ends up in a web page.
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

    /// The members of a JSON object. What is none gives null when any value is asked for, and an empty dictionary otherwise.
    public static Dictionary<string, T?>? ProcessToDict<T>(string? json)
    {
        var parsed = Parse(json) as Dictionary<string, object?>;
        return typeof(T) == typeof(object)
            ? parsed as Dictionary<string, T?>
            : parsed?.ToDictionary(static member => member.Key, static member => (T?)member.Value) ?? [];
    }

    /// The records of the array "list" in a JSON object.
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

    /// Changes those members of the object that the text names; none where one of them can't be read.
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

    /// The numbers may stand in quotes; what is none reads as 0.
    public static List<double> ToSmallDoubleListFromStringArray(string? jsonString) =>
        ToSmallList(jsonString?.Trim(), static item =>
            double.TryParse(item.Trim(" \""), NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : 0);

    public static List<T> ToSmallObjectList<T>(string? jsonString) => string.IsNullOrEmpty(jsonString) ? [] : ProcessToList<T>($$"""{"list":{{jsonString}}}""");

    /// One list for each pair of brackets that has no others in it.
    public static List<List<T>> ToNestedList<T>(string? jsonString, Func<string, List<T>> func) =>
        [.. InnerList().Matches(jsonString ?? "").Select(list => func(list.Value))];

    public static List<List<int>> ToNestedSmallIntList(string? jsonString) =>
        ToNestedList(string.Concat((jsonString ?? "").Where(static letter => !char.IsWhiteSpace(letter))), ToSmallIntList);

    public static List<List<T>> ToNestedSmallObjectList<T>(string? jsonString) => ToNestedList(jsonString, ToSmallObjectList<T>);

    delegate T Reading<out T>(ReadOnlySpan<char> item);

    /// A flat array, without the cost of a whole parser.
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

    /// The list as a member of a JSON object that is being put together.
    public static string ToJSON<T>(List<T>? list, string name) => $"\"{name}\" : {ToJsonString(list ?? [])}";

    /// A text in double quotes, with single ones inside.
    public static string JSONToSQLString(string json) => $"\"{json.Replace('"', '\'')}\"";

    public static string Wrap(string str, string s) => s + str + s;

    public static void TrimLastChar(StringBuilder sb) => sb.RemoveLast(1);

    public static void Print(object? o) => Output.Error(ToJsonString(o));
}
