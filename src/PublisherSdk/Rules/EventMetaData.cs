namespace Aldervane.RuleEngine;

/// An analytics event as predicates see it: the names of the event and its parameters are in lower case, with _ for dots.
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

    /// Resolves an "Event:" attribute: "sys_ui" is whether the event has this name, "sys_ui.index" its parameter. Null for a parameter of another event.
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
