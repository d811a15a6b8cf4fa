namespace Corrowin.ErrorReporter.Api.Package;

/// Drops errors or breadcrumbs that match a filter. A filter gets the whole object or the value of one key, and returns true to drop the object.
public sealed class FilteringHandler<T>(Func<T, string, object?> getValue)
{
    readonly List<Func<T, bool>> filters = [];
    readonly List<(string Key, Func<object?, bool> Filter)> filtersByKey = [];

    public void Add(Func<T, bool> filter) => filters.Add(filter);
    public void Add(string key, Func<object?, bool> filter) => filtersByKey.Add((key, filter));

    /// Whether any filter matches. A filter by key that throws is skipped.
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
