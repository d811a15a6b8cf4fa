namespace Aldervane.RemoteConfig;

/// Settings that belong together, as they were when they were asked for.
public sealed class ConfigType(IReadOnlyList<ConfigProperty> properties)
{
    /// The variant that suits these tags best; the later ones weigh more. One without tags suits everybody, and loses against any other.
    public ConfigProperty? GetConfigProperty(string key, params IReadOnlyList<string> filterValues) =>
        properties.Where(property => property.Key == key && (property.Tags ?? []).All(filterValues.Contains)).MaxBy(property => Score(property, filterValues));

    /// Those that have all these tags; without a key and tags, all there are.
    public IEnumerable<ConfigProperty> GetAllConfigProperties(string? key = null, IReadOnlyList<string>? filterValues = null) =>
        key is null && filterValues is null ? properties
            : properties.Where(property => (key is null || property.Key == key) && property.HasAllTags(filterValues));

    static double Score(ConfigProperty property, IReadOnlyList<string> filterValues) =>
        Enumerable.Range(0, filterValues.Count).Where(i => property.Tags?.Contains(filterValues[i]) == true).Sum(static i => Math.Pow(2, i));
}
