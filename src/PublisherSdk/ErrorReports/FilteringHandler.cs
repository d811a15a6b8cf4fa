namespace Corrowin.ErrorReporter.Api.Package;

/// Keeps back what nobody wants to read. A filter sees either the whole or the value under a key; true means that it goes no further.
public sealed class FilteringHandler<T>(Func<T, string, object?> getValue)
{
    readonly List<Func<T, bool>> filters = [];
    readonly List<(string Key, Func<object?, bool> Filter)> filtersByKey = [];

    public void Add(Func<T, bool> filter) => filters.Add(filter);
    public void Add(string key, Func<object?, bool> filter) => filtersByKey.Add((key, filter));

    /// A filter by a key that fails keeps nothing back.
    public bool ShouldBeFilteredOut(T instance) => filters.Exists(filter => filter(instance)) || filtersByKey.Exists(one =>
    {
        try { return one.Filter(getValue(instance, one.Key)); }
        catch (Exception exception)
        {
            XKWLogger.LogWarning($"Failed filtering for {instance}.{one.Key}. No filter will be applied.\n{exception}");
            return false;
        }
    });
}
