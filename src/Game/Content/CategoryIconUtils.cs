namespace Hollyrest;

/// Looks up the icons of categories, which can differ by climate.
public static class CategoryIconUtils
{
    /// Returns the icon's address for an ImageLoader, or null when there is none. A climate id of 0 stands for the icon that doesn't depend on the climate.
    public static string? GetIcon(int categoryId, int climateId, bool selected)
    {
        if (Find(categoryId) is not { } category) return null;
        if (climateId == 0) return selected ? category.Selected : category.Unselected;
        return category.ClimateIcons.Find(icon => icon.Id == climateId) is { } icon ? selected ? icon.Selected : icon.Deselected : null;
    }

    public static bool HasClimateIcon(int categoryId, string climateKey) =>
        GlobalData.GameData?.ClimateKeyToIdMap.TryGetValue(climateKey, out int climate) == true
            && !string.IsNullOrEmpty(GetIcon(categoryId, climate, selected: true));

    static CategoryData? Find(int id)
    {
        if (CategoryUtils.CategoryIdMap.TryGetValue(id, out var category)) return category;
        Output.Warn($"No category data found for id: {id} Defaulting to {CategoryUtils.DefaultCategoryId}");
        return CategoryUtils.CategoryIdMap.GetValueOrDefault(CategoryUtils.DefaultCategoryId);
    }

    internal static IEnumerable<string?> All => CategoryUtils.Categories.Where(static category => category.Enabled).SelectMany(GetAllIcons);

    static IEnumerable<string?> GetAllIcons(CategoryData category) => category.ClimateIcons
        .SelectMany(static icon => (string?[])[icon.Selected, icon.Deselected, icon.Disabled])
        .Concat([category.Selected, category.Unselected, category.Disabled]);
}
