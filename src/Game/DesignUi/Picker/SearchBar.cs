namespace Hollyrest;

/// What the catalogue is narrowed by, as a row of chips. The first one is the slot's own.
public class SearchBar : Layout
{
    public List<FilterData> ActiveFilters { get; } = [];

    /// Another list has to be looked up.
    public Action? OnChanged { get; set; }

    /// Of its kind there is one at a time: a new one takes its place. The caller refreshes and tells.
    public void AddFilter(FilterData filter)
    {
        int former = filter.IsRadio ? ActiveFilters.FindIndex(active => active.Type == filter.Type) : -1;
        if (former >= 0) ActiveFilters[former] = filter;
        else ActiveFilters.Add(filter);
        EventManager.Invoke(NUFEvent.ChallengeFiltered);
        EventManager.Invoke(AnalyticsEvent.OnChallengeFiltersUpdated, ActiveFilters);
    }

    public void ClearFilters()
    {
        if (ActiveFilters.Count == 0) return;
        ActiveFilters.Clear();
        Refresh();
    }

    /// Tells which filters still find something.
    public void UpdateSearchBarButtons() { }

    /// Opens or closes the filters.
    public void OnSelectionSearchBarPressed() { }
}
