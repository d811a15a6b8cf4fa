namespace Hollyrest;

/// Where a rule can be met: in the catalogue, and in which slot.
public static partial class RuleUtils
{
    const int MostItems = 200;

    /// An empty slot goes before one that holds something else, and both before one that meets the rule already.
    const int ForEmpty = 50, ForAnother = 25;

    public static FilterData? ToBasicFilter(RuleData.Requirement requirement) =>
        GlobalData.GameData?.FilterDict.GetValueOrDefault(requirement.ToFilterString());

    public static List<FilterData> ToFilters(RuleData rule) => [.. rule.Requirements.Select(ToBasicFilter).OfType<FilterData>()];

    /// For a slot that has chosen the category already, those that are left.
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

    /// Any item that meets the rule and grows where the garden lies.
    static List<Sql> ToConditions(RuleData rule, DesignData design) =>
    [
        .. ToFilters(rule).Select(static filter => filter.Query),
        .. GameConstants.SQLFilters.ItemFilters,
        ClimateUtils.CorrectClimateSQLQuery(design.ChallengeData.ClimateMask),
    ];

    static List<Sql> ToConditions(RuleData rule, DesignData design, Spawner spawner) => [.. ToConditions(rule, design), InCategories(spawner.FilterMask)];

    /// Whether the catalogue has anything for the rule that the slot takes, and that the player can have.
    public static bool DoesSpawnerMatchRule(RuleData rule, DesignData design, Spawner? spawner) =>
        spawner is not null && GlobalData.GameData?.Items.SELECT(ToConditions(rule, design, spawner), limit: MostItems).Exists(CanStandIn(spawner)) == true;

    static Predicate<ItemData> CanStandIn(Spawner spawner)
    {
        var isSmallEnough = SpawnerUtilities.GetSizePredicate(spawner);
        return item => (item.IsOwned() || item.CanPurchase()) && isSmallEnough(item);
    }

    /// The same for any of several rules. The catalogue is searched beside the frames.
    public static async Task<bool> DoesSpawnerMatchAny(List<RuleData> rules, DesignData design, Spawner spawner)
    {
        if (rules.Count == 0 || GlobalData.GameData is not { } content) return false;
        var wanted = rules.ConvertAll(rule => ToConditions(rule, design, spawner));
        var found = await content.Items.Aside(items => wanted.ConvertAll(conditions => items.SELECT(conditions, limit: MostItems)));
        return found.Exists(items => items.Exists(CanStandIn(spawner)));
    }

    /// The slot in which the rule is best met, one with something that fits and can be had if there is any; null when none asks for such things.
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
            // Many slots ask for the same.
            if (!counts.TryGetValue(spawner.FilterMask, out int count))
                count = counts[spawner.FilterMask] = GlobalData.GameData?.Items.GetCount([.. conditions, InCategories(spawner.FilterMask)]) ?? 0;
            if (count == 0) return 0;
            int item = design.EntryData.Items[spawner.SpawnerIndex];
            if (item == 0) return count + ForEmpty;
            return filters.TrueForAll(filter => FilterUtils.Evaluate(filter, GlobalData.GameData?.Items[item])) ? count : count + ForAnother;
        }
    }
}
