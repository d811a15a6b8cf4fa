using System.Text.Json;

namespace Aldervane.RemoteConfig;

public static class RemoteValues
{
    /// The value of a key in one of the document's sections; the usual one when it is missing, of another kind or out of range.
    public static double Read(
        this JsonElement document, string section, string key, double usual, double least = double.MinValue, double most = double.MaxValue) =>
        document.Find(section, key) is { ValueKind: JsonValueKind.Number } value && value.GetDouble() is var number && number >= least && number <= most
            ? number : usual;

    public static bool Read(this JsonElement document, string section, string key, bool usual) =>
        document.Find(section, key)?.ValueKind switch { JsonValueKind.True => true, JsonValueKind.False => false, _ => usual };

    /// Null when there is no such text.
    public static string? Read(this JsonElement document, string section, string key) =>
        document.Find(section, key) is { ValueKind: JsonValueKind.String } value ? value.GetString() : null;

    // What others write: of another kind or missing, it's null.
    public static string? ReadText(this JsonElement element, string key) =>
        element.Find(key) is { ValueKind: JsonValueKind.String } value ? value.GetString() : null;
    public static double? ReadNumber(this JsonElement element, string key) =>
        element.Find(key) is { ValueKind: JsonValueKind.Number } value ? value.GetDouble() : null;
    public static bool? ReadFlag(this JsonElement element, string key) =>
        element.Find(key)?.ValueKind switch { JsonValueKind.True => true, JsonValueKind.False => false, _ => null };
    public static T? ReadName<T>(this JsonElement element, string key) where T : struct, Enum =>
        Enum.TryParse(element.ReadText(key), out T value) && Enum.IsDefined(value) ? value : null;
    public static IEnumerable<JsonElement> ReadList(this JsonElement element, string key) => element.Find(key)?.Items() ?? [];

    /// Numbers below 0 mean that there is none.
    public static int? ReadCount(this JsonElement element, string key) =>
        element.ReadNumber(key) is >= 0 and <= int.MaxValue and var number ? (int)number : null;

    public static IEnumerable<JsonElement> Items(this JsonElement element) => element.ValueKind == JsonValueKind.Array ? element.EnumerateArray() : [];

    /// Nothing is found in a text that isn't JSON.
    public static JsonElement Parse(string? text)
    {
        try { return string.IsNullOrEmpty(text) ? default : JsonElement.Parse(text); }
        catch (JsonException) { return default; }
    }

    internal static JsonElement? Find(this JsonElement element, params ReadOnlySpan<string> path)
    {
        foreach (string name in path)
            if (element.ValueKind != JsonValueKind.Object || !element.TryGetProperty(name, out element)) return null;
        return element;
    }
}
