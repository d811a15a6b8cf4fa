using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Aldervane.RemoteConfig;

/// A setting, or one of several variants of it that differ in their tags.
public sealed record ConfigProperty(
    string? Key = null, [property: JsonRequired] string ConfigType = "", string? Value = null, string? Id = null,
    string? Description = null, int Version = 0, IReadOnlyList<string>? Tags = null)
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true, PropertyNameCaseInsensitive = true };

    // Never null, because the analytics events of the ads contain them.
    public string Id { get; } = Id ?? "";
    public string Description { get; } = Description ?? "";

    /// The value as a whole number, or 0 if it isn't one.
    public int GetValueAsInt() => int.TryParse(Value, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// Parses a value that holds a record as JSON. Null if the JSON is invalid.
    public T? GetValue<T>() where T : class
    {
        try { return JsonSerializer.Deserialize<T>(Value ?? "null", options); }
        catch (JsonException) { return null; }
    }

    public bool HasAllTags(IReadOnlyList<string>? filterValues) => Tags is { Count: > 0 } && (filterValues ?? []).All(Tags.Contains);
}
