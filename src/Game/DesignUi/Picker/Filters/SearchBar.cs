namespace Hollyrest;

/// Search bar of the item catalogue: a row of chips for the active filters, combined with AND. With a slot selected, the first chip is the slot's own.
public class SearchBar : Layout
{
    /// Filter groups for the whole catalogue, without a slot.
    static readonly List<FilterType> defaultTypes =
        [FilterType.Color, FilterType.Type, FilterType.Trait, FilterType.Pattern, FilterType.Style, FilterType.Material];

    readonly FilterPanel filterPanel = null!;
    readonly ScrollView scrollRect = null!;
    readonly Row container = null!;
    readonly SearchBarFilterButton filterTemplate = null!;

    /// Placeholder that invites the player to add a filter. Shown while there are fewer than two chips, and the tutorial allows filters.
    readonly Label? addFilterText;

    /// Text of the close button. Some lists show the number of results there.
    readonly Label? resultLabel;

    readonly Component? magnifyingGlassIcon, addButton, closeButton;

    /// Icon of the garden's climate, shown for slots that take plants.
    readonly IconElement? climateIcon;
    readonly ClimateTooltip? climateTooltip;

    readonly List<SearchBarFilterButton> filterButtons = [];

    /// Maps each chip to the slot filter beside which it was added.
    Dictionary<FilterData, FilterData> originalSlotFilters = [];

    DesignData? designData;

    Pool Pool => field ??= new(Object);

    public List<FilterData> ActiveFilters { get; } = [];

    /// Filters that narrow the slot's list, in the order in which to suggest their removal: those added for another slot first, then the newest.
    public IEnumerable<FilterData> RemovableFilters => ActiveFilters.Skip(1).Where(IsAccepted).Reverse().OrderByDescending(IsFromOtherSlot);

    public List<FilterType> FilterTypes { get; private set; } = defaultTypes;

    /// Ids of the challenge's rules.
    public List<int> Rules { get; set; } = [];

    /// Called when the filters have changed, so that the list has to be queried again.
    public Action? OnChanged { get; set; }

    public bool HideAddButton { get; set; }

    public FilterPanel FilterPanel => filterPanel;
    public bool FilterPanelOpen => filterPanel.IsOpen;

    public override void SetData(object? data)
    {
        base.SetData(data);
        FilterTypes = data as List<FilterType> ?? defaultTypes;
        filterPanel.SetData(FilterTypes);
        addButton.SetActive(!HideAddButton);
    }

    public void SetDesignData(DesignData? design) => designData = design;

    // ---- the chips ----

    public override void Refresh()
    {
        base.Refresh();
        RefreshItems();
        filterPanel.Refresh();
    }

    public void RefreshItems()
    {
        ClearButtons();
        for (int i = 0; i < ActiveFilters.Count; i++)
        {
            var button = Pool.Spawn(filterTemplate.Object, container.Object).Get<SearchBarFilterButton>()!;
            button.Index = i;
            button.SetData(ActiveFilters[i]);
            filterButtons.Add(button);
        }
        if (addFilterText is not null)
        {
            addFilterText.SetActive(!NUFManager.IsFilterBarDisabled && ActiveFilters.Count < 2);
            addFilterText.Object.SiblingIndex = int.MaxValue;
        }
        scrollRect.Velocity = default;
        scrollRect.NormalizedPosition = new(1, 0);
    }

    bool IsFromOtherSlot(FilterData filter) => originalSlotFilters.TryGetValue(filter, out var origin) && !origin.Equals(ActiveFilters[0]);

    void ClearButtons() => Pool.RemoveAll(filterButtons);

    public override void Clear()
    {
        base.Clear();
        ClearButtons();
        ActiveFilters.Clear();
        originalSlotFilters.Clear();
    }

    public void ClearFilters()
    {
        if (ActiveFilters.Count == 0) return;
        ActiveFilters.Clear();
        Refresh();
    }

    public SearchBarFilterButton? FindButton(Predicate<SearchBarFilterButton> predicate) => filterButtons.Find(predicate);

    // ---- adding and removing filters ----

    /// Puts the slot's own filter first, in place of the previous slot's.
    public void SetPrimaryFilter(FilterData? filter, bool filterChanged)
    {
        if (filter is null) return;
        if (ActiveFilters is [var first, ..] && first.Type == filter.Type) ActiveFilters[0] = filter;
        else ActiveFilters.Insert(0, filter);
        if (filterChanged) OnChanged?.Invoke();
        Refresh();
    }

    /// Adds a filter. A radio filter replaces the active one of its type. The caller has to refresh the bar and invoke OnChanged.
    public void AddFilter(FilterData filter)
    {
        originalSlotFilters.Remove(filter);
        if (filter.IsRadio && GetRadioFilterIndex(filter, out int index)) ActiveFilters[index] = filter;
        else ActiveFilters.Add(filter);
        EventManager.Invoke(NUFEvent.ChallengeFiltered);
        EventManager.Invoke(AnalyticsEvent.OnChallengeFiltersUpdated, ActiveFilters);
    }

    public bool GetRadioFilterIndex(FilterData filter, out int index) => (index = ActiveFilters.FindIndex(active => active.Type == filter.Type)) >= 0;

    public void HandleFilterPressed(object? pressed)
    {
        if (pressed is not FilterData filter) return;
        if (!ActiveFilters.Remove(filter)) AddFilter(filter);
        Refresh();
        OnChanged?.Invoke();
    }

    public void HandleRemoveFilter(FilterData filter)
    {
        if (!ActiveFilters.Remove(filter)) return;
        Refresh();
        OnChanged?.Invoke();
        if (filter.Type == FilterType.Spawner) EventManager.Invoke(DesignEvent.OnSpawnerFilterRemoved, filter);
        EventManager.Invoke(NUFEvent.FilterCleared);
        EventManager.Invoke(AnalyticsEvent.OnChallengeFiltersUpdated, ActiveFilters);
    }

    public static bool IsFilterApplicable(FilterData filter, ItemData? item) => filter.Type == FilterType.Spawner || item is not null;

    /// Greys out the chips that leave nothing over, together with those before them.
    public async void UpdateSearchBarButtons()
    {
        if (filterButtons.Count == 0) return;
        if (ActiveFilters.Count > 0)
            originalSlotFilters = ActiveFilters.Skip(1).Distinct()
                .ToDictionary(static filter => filter, filter => originalSlotFilters.GetValueOrDefault(filter, ActiveFilters[0]));
        addButton.SetActive(ActiveFilters.Count > 0 && !HideAddButton);
        filterButtons[0].UpdateCompatibility(isApplicable: true);
        if (GlobalData.GameData is not { } content) return;

        List<Sql> conditions = [ActiveFilters[0].Query, .. GameConstants.SQLFilters.ItemFilters];
        if (designData is not null) conditions.Add(ClimateUtils.CorrectClimateSQLQuery(designData.ChallengeData.ClimateMask));
        var questions = new List<(SearchBarFilterButton Button, FilterData Filter, Sql[] Conditions)>();
        foreach (var button in filterButtons.Skip(1))
        {
            if (button.Filter is not { } filter) continue;
            if (IsAccepted(filter)) questions.Add((button, filter, [.. conditions, filter.Query]));
            else button.UpdateCompatibility(isApplicable: false);
            if (IsAccepted(filter)) conditions.Add(filter.Query);
        }
        if (questions.Count == 0) return;

        List<int> counts;
        try { counts = await content.Items.QueryInBackground(items => questions.ConvertAll(question => items.GetCount(question.Conditions))); }
        catch (Exception exception)
        {
            Log.LogException(exception, "The filters can't be tried");
            return;
        }
        if (!this.Exists()) return;
        for (int i = 0; i < counts.Count; i++)
        {
            // Stale result: the pooled button may show another filter when the counts arrive.
            if (questions[i].Button.Filter != questions[i].Filter) continue;
            questions[i].Button.UpdateCompatibility(counts[i] > 0);
            if (counts[i] == 0) EventManager.Invoke(DesignEvent.OnFilterNotApplicable, questions[i].Button);
        }
    }

    /// Whether the filter applies to the items that the slot takes. Without a design, every filter does.
    public bool IsAccepted(FilterData filter) => designData is null || FilterUtils.GetUniversalTypes().Contains(filter.Type)
        || SpawnerUtilities.GetFilterTypes(designData.SelectedSpawner).Contains(filter.Type);

    // ---- the climate ----

    /// Shows the climate icon for slots that take plants, and the magnifying glass for all others.
    public void SetClimate(FilterData? filter)
    {
        bool grows = ((filter?.CategoryMask ?? 0) & (GlobalData.GameData?.OrganicCategoryMask ?? 0)) != 0;
        magnifyingGlassIcon.SetActive(!grows);
        climateIcon.SetActive(grows);
        if (grows && designData is not null)
            climateIcon?.SetData(ClimateUtils.LoadClimateSprite(designData.ChallengeData));
    }

    public void OnClimateButtonPressed()
    {
        if (designData is not null) climateTooltip?.SetData(TextFormat.GetClimateString(designData.ChallengeData.Climate));
    }

    // ---- the panel with all filters ----

    public void OnSelectionSearchBarPressed()
    {
        if (NUFManager.IsFilterBarDisabled) return;
        if (FilterPanelOpen) EventManager.Invoke(NUFEvent.SearchBarClosed);
        else filterPanel.Refresh();
        filterPanel.Toggle();
        ShowCloseButton();
        EventManager.Invoke(NUFEvent.SearchBarFocused);
    }

    public void Close()
    {
        filterPanel.Play(false);
        ShowCloseButton();
    }

    public void ShowResult(int count) => resultLabel?.Text = string.Format(Loc.Get("ShowResults"), count);

    public void ShowCloseButton() => closeButton.SetActive(FilterPanelOpen);
}
