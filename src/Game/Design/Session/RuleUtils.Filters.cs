namespace Hollyrest;

/// Finds items and slots with which a rule can be met.
public static partial class RuleUtils
{
    const int MaxItems = 200;

    /// Bonus in the ranking of slots: for an empty slot, and for a slot whose item doesn't meet the rule yet.
    const int EmptySlotBonus = 50, UnmatchedItemBonus = 25;

    public static FilterData? ToBasicFilter(RuleData.Requirement requirement) =>
        GlobalData.GameData?.FilterDict.GetValueOrDefault(requirement.ToFilterString());

    public static List<FilterData> ToFilters(RuleData rule) => [.. rule.Requirements.Select(ToBasicFilter).OfType<FilterData>()];

    /// Filters for the catalogue. The category can be left out if a selected slot determines it.
    public static List<FilterData> ToSearchFilters(RuleData rule, bool removeCategory) =>
        ToFilters(rule).FindAll(filter => !removeCategory || filter.Type != FilterType.Category);

    public static FilterData ToFilter(Spawner spawner) => new()
    {
        Name = SpawnerUtilities.GetCategories(spawner).FirstOrDefault()?.Name ?? "All",
        Type = FilterType.Spawner,
        Source = spawner,
        CategoryMask = spawner.FilterMask,
        Query = InCategories(spawner.FilterMask),
    };

    static Sql InCategories(long mask) => $"({mask} & category) != 0";

    /// SQL conditions for the items that meet the rule and suit the garden's climate.
    static List<Sql> ToConditions(RuleData rule, DesignData design) =>
    [
        .. ToFilters(rule).Select(static filter => filter.Query),
        .. GameConstants.SQLFilters.ItemFilters,
        ClimateUtils.CorrectClimateSQLQuery(design.ChallengeData.ClimateMask),
    ];

    static List<Sql> ToConditions(RuleData rule, DesignData design, Spawner spawner) => [.. ToConditions(rule, design), InCategories(spawner.FilterMask)];

    /// Whether the catalogue has anything for the rule that the slot takes, and that the player can have.
    public static bool DoesSpawnerMatchRule(RuleData rule, DesignData design, Spawner? spawner) =>
        spawner is not null
            && GlobalData.GameData?.Items.SELECT(ToConditions(rule, design, spawner), limit: MaxItems).Exists(GetPlaceablePredicate(spawner)) == true;

    static Predicate<ItemData> GetPlaceablePredicate(Spawner spawner)
    {
        var isSmallEnough = SpawnerUtilities.GetSizePredicate(spawner);
        return item => (item.IsOwned() || item.CanPurchase()) && isSmallEnough(item);
    }

    /// Whether any of several rules can be met in the slot. The catalogue is searched on a background thread.
    public static async Task<bool> DoesSpawnerMatchAny(List<RuleData> rules, DesignData design, Spawner spawner)
    {
        if (rules.Count == 0 || GlobalData.GameData is not { } content) return false;
        var wanted = rules.ConvertAll(rule => ToConditions(rule, design, spawner));
        var found = await content.Items.QueryInBackground(items => wanted.ConvertAll(conditions => items.SELECT(conditions, limit: MaxItems)));
        return found.Exists(items => items.Exists(GetPlaceablePredicate(spawner)));
    }

    /// The best slot for meeting the rule, preferably one for which an item is owned or for sale. Null if no slot takes such items.
    public static Spawner? GetSpawnerForRule(RuleData rule, DesignData design)
    {
        var (filters, conditions, counts) = (ToFilters(rule), ToConditions(rule, design), new Dictionary<long, int>());
        var ranking = design.SceneData.SortedSpawners
            .Where(static spawner => !spawner.IsFloating)
            .Select(spawner => (Spawner: spawner, Weight: Weigh(spawner)))
            .Where(static one => one.Weight > 0)
            .OrderByDescending(static one => one.Weight)
            .Select(static one => one.Spawner)
            .ToList();
        var best = ranking.Find(spawner => DoesSpawnerMatchRule(rule, design, spawner)) ?? ranking.FirstOrDefault();
        if (best is null) Output.Info("no spawners fit that requirement");
        return best;

        int Weigh(Spawner spawner)
        {
            // Cached, because many slots have the same filter mask.
            if (!counts.TryGetValue(spawner.FilterMask, out int count))
                count = counts[spawner.FilterMask] = GlobalData.GameData?.Items.GetCount([.. conditions, InCategories(spawner.FilterMask)]) ?? 0;
            if (count == 0) return 0;
            int item = design.EntryData.Items[spawner.SpawnerIndex];
            if (item == 0) return count + EmptySlotBonus;
            return filters.TrueForAll(filter => FilterUtils.Evaluate(filter, GlobalData.GameData?.Items[item])) ? count : count + UnmatchedItemBonus;
        }
    }
}
