namespace Hollyrest;

/// Categories of slots, and the order that follows from them.
public static partial class SpawnerUtilities
{
    /// Sort weight of categories that aren't listed below.
    const int DefaultSortWeight = 15;

    public static IReadOnlyDictionary<SpawnerType, Type> ModuleTypes { get; } = new Dictionary<SpawnerType, Type>
    {
        [SpawnerType.SingleLocation] = typeof(SingleLocationSpawner),
        [SpawnerType.Area] = typeof(AreaScatterSpawner),
        [SpawnerType.MaterialReplacement] = typeof(MaterialReplacementSpawner),
        [SpawnerType.Group] = typeof(GroupSpawner),
    };

    /// Category names that gardens use, whatever the content calls them. The first line is category 1000, and the ids count up from there.
    static readonly Dictionary<string, int> hardCodedCategories = new string[][]
    {
        ["Smallest Plant", "SmallPlant", "Small Plant"],
        ["MediumPlant", "Medium Plant"],
        ["Tree", "Large Plant"],
        ["PlantCover", "Plant Cover", "Ground Cover"],
        ["Vines", "Climbers"],
        ["Dining Table"],
        ["Cocktail Table", "Coffee Table"],
        ["FirePit", "Firepit", "Fire Pit"],
        ["ChairSets", "Chair Sets"],
        ["Pot"],
        ["Flooring"],
        ["WallDecor", "Wall Decor"],
        ["Aquatic Plant"],
        ["StoneWall", "Masonry"],
        ["Paint"],
        ["GroundFill", "Ground Fill"],
        ["WaterFeature", "Centerpiece", "Water Feature"],
        ["Benches"],
        ["HangingDecor", "Hanging Decor"],
        ["GroundDecor", "Ground Decor"],
        ["Rugs"],
        ["Stool"],
        ["Stone"],
        ["Table Decor"],
        ["KidsDecor", "Kids Decor"],
        ["Fauna"],
        ["Wood"],
        ["Aerial Fauna"],
        ["Aquatic Fauna"],
        ["PoolDecor", "Pool Decor"],
        ["Potted Plant"],
        ["Perched Fauna"],
        ["Side Tables"],
        ["light Sconce"],
        ["Outdoor Sofa"],
        ["Dining Chair"],
        ["Tall Potted Plant"],
    }
        .SelectMany(static (names, i) => names.Select(name => (name, id: CategoryUtils.DefaultCategoryId + i)))
        .ToDictionary(static one => one.name, static one => one.id);

    /// Large plants come first, then all that grows, then what people bring. The first line weighs 1.
    static readonly Dictionary<int, int> categorySortWeights = new int[][]
    {
        [1002],
        [1001],
        [1000],
        [1012],
        [1004, 1003, 1015],
        [1025, 1023, 1028, 1027, 1031],
        [1009, 1030, 1007, 1016],
        [1006, 1005],
        [1021, 1017, 1008],
        [1011, 1020, 1019, 1018, 1024, 1029, 1022],
        [1014, 1013, 1010, 1026],
    }
        .SelectMany(static (ids, i) => ids.Select(id => (id, weight: i + 1)))
        .ToDictionary(static one => one.id, static one => one.weight);

    // ---- categories ----

    /// In the slot's order, without those that content doesn't have.
    public static List<CategoryData> GetCategories(Spawner spawner) => CategoryUtils.FromIds(spawner.CategoryFilterIds);

    public static void MigrateFilterNamesToIds(Spawner spawner)
    {
        Log.LogChannel($"Migrating categoryFilterNames: {string.Join(",", spawner.CategoryFilterNames)}", Log.Channel.Assets);
        var ids = new List<int>(spawner.CategoryFilterIds);
        foreach (string name in spawner.CategoryFilterNames)
            if (hardCodedCategories.TryGetValue(name, out int id)) ids.Add(id);
            else if (CategoryUtils.CategoryNameMap.TryGetValue(name, out var category)) ids.Add(category.Id);
            else if (name != "All") throw new InvalidDataException("MigrateFilterNamesToIds: No category exist with the name: " + name);
        spawner.CategoryFilterIds = ids;
        Log.LogChannel($"Migration complete categoryFilterIds: {string.Join(",", ids)}", Log.Channel.Assets);
    }

    public static void MigrateIdsToNames(Spawner spawner) => spawner.CategoryFilterNames = GetCategories(spawner).ConvertAll(static category => category.Name);

    public static string? GetNameFromId(int id) => CategoryUtils.CategoryIdMap.GetValueOrDefault(id)?.Name;
    public static int GetIdFromName(string name) => CategoryUtils.CategoryNameMap.GetValueOrDefault(name)?.Id ?? CategoryUtils.DefaultCategoryId;

    public static bool IsCategoryActiveInFilter(long filterMask, int categoryID) => MaskHelper.GetBit(filterMask, unchecked((byte)categoryID));

    public static void SetSlotObjectName(Spawner spawner) =>
        spawner.Object.Name = $"Spawner_{GetCategories(spawner).FirstOrDefault()?.Name ?? "All"}_{spawner.SpawnerType}";

    public static List<FilterType> GetFilterTypes(Spawner? spawner) => spawner is null ? [] : CategoryUtils.GetFilterTypes(spawner.CategoryList);

    public static Color GetColor(Spawner spawner) => spawner.CategoryList.FirstOrDefault()?.Color ?? Color.White;

    public static int CompareSpawnerCategoryWeights(Spawner a, Spawner b) => WeightOf(a) - WeightOf(b);

    static int WeightOf(Spawner spawner) =>
        spawner.CategoryList is [var first, ..] ? categorySortWeights.GetValueOrDefault(first.Id, DefaultSortWeight) : DefaultSortWeight;

    // ---- required slots ----

    public static bool IsRequired(Spawner? spawner) => spawner is not null && RuleUtils.IsRequired(spawner.FilterMask);
    public static int RequiredCount(List<Spawner> spawners) => spawners.Count(IsRequired);
}
