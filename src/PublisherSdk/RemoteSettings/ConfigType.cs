namespace Aldervane.RemoteConfig;

/// A snapshot of the remote settings of one type.
public sealed class ConfigType(IReadOnlyList<ConfigProperty> properties)
{
    /// The best variant of a setting whose tags are all among filterValues; later filter values weigh more. A variant without tags is the fallback.
    public ConfigProperty? GetConfigProperty(string key, params IReadOnlyList<string> filterValues) =>
        properties.Where(property => property.Key == key && (property.Tags ?? []).All(filterValues.Contains)).MaxBy(property => Score(property, filterValues));

    /// Settings that have all these tags. Without a key and tags, all settings.
    public IEnumerable<ConfigProperty> GetAllConfigProperties(string? key = null, IReadOnlyList<string>? filterValues = null) =>
        key is null && filterValues is null ? properties
            : properties.Where(property => (key is null || property.Key == key) && property.HasAllTags(filterValues));

    static double Score(ConfigProperty property, IReadOnlyList<string> filterValues) =>
        Enumerable.Range(0, filterValues.Count).Where(i => property.Tags?.Contains(filterValues[i]) == true).Sum(static i => Math.Pow(2, i));
}
