namespace Aldervane.RuleEngine;

/// An event as rules know it: its names in small letters, with _ for their dots.
public sealed class EventMetaData
{
    readonly Dictionary<string, object?> parameters = [];

    public EventMetaData(string name, DateTime time, IEnumerable<KeyValuePair<string, object?>> parameters)
    {
        (Name, Time) = (Standardize(name), time);
        foreach (var (key, value) in parameters) this.parameters.TryAdd(Standardize(key), value);
    }

    public string Name { get; }
    public DateTime Time { get; }
    public IReadOnlyDictionary<string, object?> Parameters => parameters;

    /// "sys_ui" says whether it is this event, and "sys_ui.index" what this event says of its index; null when it is another.
    internal object? Find(string attribute) => attribute.Split('.') switch
    {
        [var name] => name == Name,
        [var name, var key] when name == Name =>
            parameters.TryGetValue(key, out object? value) ? value
                : throw new KeyNotFoundException($"Could not find a value for the key '{key}' in either the ExternalParams or InternalParams dictionaries."),
        _ => null,
    };

    static string Standardize(string name) => name.ToLowerInvariant().Replace('.', '_');
}
