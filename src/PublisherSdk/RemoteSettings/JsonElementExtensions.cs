using System.Text.Json;

namespace Aldervane.RemoteConfig;

public static class JsonElementExtensions
{
    /// Reads a number from a section of the document. The default applies if the value is missing, of another type or out of range.
    public static double Read(
        this JsonElement document, string section, string key, double usual, double least = double.MinValue, double most = double.MaxValue) =>
        document.Find(section, key) is { ValueKind: JsonValueKind.Number } value && value.GetDouble() is var number && number >= least && number <= most
            ? number : usual;

    public static bool Read(this JsonElement document, string section, string key, bool usual) =>
        document.Find(section, key)?.ValueKind switch { JsonValueKind.True => true, JsonValueKind.False => false, _ => usual };

    /// Reads a string from a section of the document, or null if there is none.
    public static string? Read(this JsonElement document, string section, string key) =>
        document.Find(section, key) is { ValueKind: JsonValueKind.String } value ? value.GetString() : null;

    // Tolerant readers for external JSON: a value that is missing or of another type gives null, or an empty list.
    public static string? ReadText(this JsonElement element, string key) =>
        element.Find(key) is { ValueKind: JsonValueKind.String } value ? value.GetString() : null;
    public static double? ReadNumber(this JsonElement element, string key) =>
        element.Find(key) is { ValueKind: JsonValueKind.Number } value ? value.GetDouble() : null;
    public static bool? ReadFlag(this JsonElement element, string key) =>
        element.Find(key)?.ValueKind switch { JsonValueKind.True => true, JsonValueKind.False => false, _ => null };
    public static T? ReadEnumValue<T>(this JsonElement element, string key) where T : struct, Enum =>
        Enum.TryParse(element.ReadText(key), out T value) && Enum.IsDefined(value) ? value : null;
    public static IEnumerable<JsonElement> ReadList(this JsonElement element, string key) => element.Find(key)?.Items() ?? [];

    /// A count, or null if the number is missing or negative.
    public static int? ReadCount(this JsonElement element, string key) =>
        element.ReadNumber(key) is >= 0 and <= int.MaxValue and var number ? (int)number : null;

    public static IEnumerable<JsonElement> Items(this JsonElement element) => element.ValueKind == JsonValueKind.Array ? element.EnumerateArray() : [];

    /// Parses a text. Invalid JSON gives an undefined element, in which every search finds nothing.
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
