using System.Numerics;

namespace Hollyrest;

/// Panel with all filters for the item catalogue: the groups, and the filters of the selected group.
public class FilterPanel : Layout
{
    const int NoGroup = -1;

    /// Between the rows, and around them.
    static readonly Vector2 gap = new(20);

    readonly Container filterGroups = null!, filters = null!;
    readonly Layout groupTemplate = null!, filterTemplate = null!;
    readonly ToggleFilterPanelAnim toggleAnimation = null!;
    readonly ToggleFilterContainerAnim filterContainerAnim = null!;

    int selectedIndex = NoGroup;
    List<FilterType> filterTypes = [];

    SearchBar? SearchBar => Object.Above<SearchBar>();
    List<FilterData> ActiveFilters => SearchBar?.ActiveFilters ?? [];

    public bool IsOpen => toggleAnimation.IsOpen;

    /// Slot that the items have to fit; null on screens that show the whole catalogue.
    Spawner? SelectedSpawner => Object.Above<SelectionPanel>()?.SelectedSpawner;

    public override void OnCreate()
    {
        SetUp(filterGroups, groupTemplate, "filterGroupButton");
        SetUp(filters, filterTemplate, "filterButton");
    }

    static void SetUp(Container container, Layout template, string targetPrefix)
    {
        container.Template = template;
        container.SetUITargetPrefix(targetPrefix);
    }

    /// Empties the list and lays it out as one column of full width.
    static void BeginColumn(Container container)
    {
        var grid = new GridLayout(columns: 1) { Options = new(gap, gap) };
        grid.CellSize = grid.GetCellSize(container, container.Template!) with { Y = container.Template!.RectTransform.Height };
        container.Clear();
        container.ChildLayout = grid;
    }

    // ---- the groups ----

    /// Takes the groups to offer. The one that was chosen stays so while it is among them.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out List<FilterType>? types) || types is null) return;
        var current = filterTypes.Get(selectedIndex);
        filterTypes = types;
        BeginColumn(filterGroups);
        filterGroups.PushList(types.Select(static type => (object)type));
        selectedIndex = types.IndexOf(current);
        if (selectedIndex == NoGroup) filterContainerAnim.SetClosed();
        RefreshItems();
    }

    public override void Refresh()
    {
        base.Refresh();
        filterGroups.Refresh();
        filters.Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        filterGroups.Clear();
    }

    public void HandleOnCategoryPressed(object? pressed)
    {
        if (pressed is not int index) return;
        selectedIndex = index == selectedIndex ? NoGroup : index;
        filterContainerAnim.Toggle(selectedIndex != NoGroup);
        RefreshItems();
        filters.Object.Above<ScrollView>()?.SetToTop();
        Refresh();
        EventManager.Invoke(NUFEvent.FilterGroupSelected);
    }

    public bool ShouldBoldGroupLabel(int index) => index < 0 || index == selectedIndex;
    public int GetFilterGroupButtonIndex(FilterType type) => filterTypes.IndexOf(type);

    // ---- filters of the selected group ----

    public void RefreshItems()
    {
        BeginColumn(filters);
        if (selectedIndex < 0) return;
        var type = filterTypes[selectedIndex];
        bool isDesigning = SelectedSpawner is not null || GlobalData.DesignData is not null;
        filters.PushList(type switch
        {
            FilterType.Collection when isDesigning => (GlobalData.GameData?.Collections ?? [])
                .Where(static collection => collection.Enabled)
                .OrderByDescending(static collection => collection.Id)
                .Select(ToButtonData),
            FilterType.Requirement when isDesigning => (SearchBar?.Rules ?? [])
                .Select(static rule => GlobalData.GameData?.Restrictions[rule]).OfType<RuleData>()
                .Select(ToButtonData),
            _ => (GlobalData.GameData?.FilterGroups.GetValueOrDefault(type) ?? [])
                .Where(IsVisible)
                .Select(filter => ToButtonData(filter, isDesigning)).Order(Comparer<FilterButton.LayoutData>.Create(FilterButtonSort)),
        });
    }

    public FilterButton.LayoutData ToButtonData(CollectionData collection)
    {
        var filter = FilterCreator.ToFilter(collection);
        return new($"{collection.Id} {collection.Name}", () => HandleFilterPressed(filter), () => IsFilterActive(filter));
    }

    public FilterButton.LayoutData ToButtonData(RuleData rule) => new(rule.Name, () => OnRuleFilterPressed(rule), () => IsRuleActive(rule)) { RuleData = rule };

    FilterButton.LayoutData ToButtonData(FilterData filter, bool isDesigning) =>
        new(filter.Name, () => HandleFilterPressed(filter), () => IsFilterActive(filter))
        {
            HasItems = isDesigning ? IsForSelectedSlot(filter) : filter.CategoryMask != 0,
        };

    bool IsForSelectedSlot(FilterData filter) => SelectedSpawner is not { } spawner || (spawner.FilterMask & filter.CategoryMask) != 0;

    public static int FilterButtonSort(FilterButton.LayoutData a, FilterButton.LayoutData b) =>
        a.HasItems != b.HasItems ? b.HasItems.CompareTo(a.HasItems) : TextFormat.GetCurrentCulture().CompareInfo.Compare(a.Name, b.Name);

    /// Whether the filter is enabled, and within its period if it has one.
    public static bool IsVisible(FilterData filter) =>
        filter.Enabled && (filter.Start == 0 || filter.Start < Time.Now) && (filter.End == 0 || filter.End > Time.Now);

    public int GetFilterButtonIndex(string name) => ActiveFilters.FindIndex(filter => filter.Name == name);

    // ---- selection ----

    public void HandleFilterPressed(object? filter)
    {
        SearchBar?.HandleFilterPressed(filter);
        Refresh();
    }

    public bool IsFilterActive(FilterData filter) => ActiveFilters.Contains(filter);
    public bool IsFilterActive(CollectionData collection) => IsFilterActive(FilterCreator.ToFilter(collection));
    public bool IsRuleActive(RuleData rule) => RuleUtils.ToSearchFilters(rule, removeCategory: false).TrueForAll(IsFilterActive);

    /// Toggles the filters of a rule. The design screen applies them, since it also selects the slot that can best meet the rule.
    public void OnRuleFilterPressed(RuleData rule)
    {
        if (!IsRuleActive(rule))
        {
            EventManager.Invoke(DesignEvent.OnRequirementPressed, rule);
            return;
        }
        // Changes the list directly: HandleRemoveFilter would tell the tutorial that the player has removed a chip.
        if (SearchBar is not { } bar) return;
        foreach (var filter in RuleUtils.ToSearchFilters(rule, removeCategory: true)) bar.ActiveFilters.Remove(filter);
        bar.Refresh();
        bar.OnChanged?.Invoke();
    }

    // ---- opening ----

    public void Toggle() => Play(!IsOpen);

    public void Play(bool isOpen)
    {
        toggleAnimation.Play(isOpen);
        EventManager.Invoke(isOpen ? UIEvent.DesignFilterPanelOpened : UIEvent.DesignFilterPanelClosed);
    }

    public void OnBackgroundTouched()
    {
        Toggle();
        SearchBar?.ShowCloseButton();
    }

    public void CloseAndClearFilters()
    {
        filterGroups.Clear();
        filters.Clear();
        toggleAnimation.SetClosed();
        filterContainerAnim.SetClosed();
        selectedIndex = NoGroup;
    }
}
