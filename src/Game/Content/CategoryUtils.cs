namespace Hollyrest;

/// Looks up item categories by id, name and mask.
public static class CategoryUtils
{
    public const int DefaultCategoryId = 1000;

    /// Compatibility: names that older gardens use for categories, with their successors. A successor can have been renamed, too, and is then a key itself.
    static readonly Dictionary<string, string> renamedCategories = new()
    {
        ["SmallPlant"] = "Small Plant",
        ["MediumPlant"] = "Medium Plant",
        ["Tree"] = "Large Plant",
        ["PlantCover"] = "Plant Cover",
        ["Plant Cover"] = "Ground Cover",
        ["Vines"] = "Climbers",
        ["ChairSets"] = "Chair Sets",
        ["Cocktail Table"] = "Coffee Table",
        ["FirePit"] = "Fire Pit",
        ["Firepit"] = "Fire Pit",
        ["GroundFill"] = "Ground Fill",
        ["StoneWall"] = "Masonry",
        ["WaterFeature"] = "Water Feature",
        ["Water Feature"] = "Centerpiece",
        ["HangingDecor"] = "Hanging Decor",
        ["WallDecor"] = "Wall Decor",
        ["GroundDecor"] = "Ground Decor",
        ["KidsDecor"] = "Kids Decor",
        ["PoolDecor"] = "Pool Decor",
    };

    public static List<CategoryData> Categories => GlobalData.GameData?.Categories ?? [];
    public static IReadOnlyDictionary<string, CategoryData> CategoryNameMap => GlobalData.GameData?.CategoryNameMap ?? [];
    public static IReadOnlyDictionary<int, CategoryData> CategoryIdMap => GlobalData.GameData?.CategoryIdMap ?? [];

    public static string GetRemappedCategoryName(string name)
    {
        while (!CategoryNameMap.ContainsKey(name) && renamedCategories.TryGetValue(name, out string? newer)) name = newer;
        return name;
    }

    public static List<CategoryData> FromIds(IEnumerable<int>? ids) =>
        [.. (ids ?? []).Select(static id => CategoryIdMap.GetValueOrDefault(id)).OfType<CategoryData>()];

    /// Combines the masks of the categories. Without categories, all bits are set, so that every item fits.
    public static long ToSpawnerMask(IReadOnlyCollection<CategoryData>? categories) =>
        categories is { Count: > 0 } ? categories.Aggregate(0L, static (mask, category) => mask | category.FilterMask) : long.MaxValue;

    public static List<CategoryData> GetCategories(long mask) => Categories.FindAll(category => (category.Mask & mask) != 0);

    /// Returns the filter types that apply to the first category that belongs to a category collection.
    public static List<FilterType> GetFilterTypes(IEnumerable<CategoryData> categories)
    {
        foreach (var category in categories)
            if (GlobalData.GameData?.CategoriesCollections.Find(one => one.Categories.Contains(category.Id)) is { } collection)
                return [.. collection.GetFilterTypes().Distinct()];
        Output.Warn("CategoryUtils: No filter types found");
        return [];
    }
}
