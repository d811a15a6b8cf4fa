namespace Hollyrest;

public static class FilterUtils
{
    /// Whether an item passes a filter, evaluated in memory instead of by a query. Filter types without a column of their own, such as collections, let every
    /// item pass.
    public static bool Evaluate(FilterData filter, ItemData? item) => Evaluate(filter.Type, filter.Id, item);

    /// <inheritdoc cref="Evaluate(FilterData, ItemData?)"/>
    public static bool Evaluate(FilterType type, int id, ItemData? item)
    {
        if (item is null) return false;
        var content = GlobalData.GameData;
        return type switch
        {
            FilterType.Category => Has(item.Category, content?.Categories.Find(row => row.Id == id)?.FilterMask),
            FilterType.Climate => Has(item.Climate, MaskOf(content?.Climates)),
            FilterType.Color => Has(item.Color, MaskOf(content?.Colors)),
            FilterType.Material => Has(item.Material, MaskOf(content?.Materials)),
            FilterType.Style => Has(item.Style, MaskOf(content?.Styles)),
            FilterType.Trait => Has(item.Trait, MaskOf(content?.Traits)),
            FilterType.Pattern => Has(item.Pattern, MaskOf(content?.Patterns)),
            FilterType.Type => item.Type == id,
            _ => true,
        };

        long? MaskOf<T>(List<T>? rows) where T : MaskData => rows?.Find(row => row.Id == id)?.FilterMask;
        static bool Has(long value, long? mask) => (value & (mask ?? 0)) != 0;
    }

    public static FilterData? FindFilter(FilterType type, string name) =>
        GlobalData.GameData?.FilterGroups.GetValueOrDefault(type)?.Find(filter => filter.Name == name);

    /// Returns the filter types that apply to every slot.
    public static List<FilterType> GetUniversalTypes() => [FilterType.Spawner, FilterType.Requirement, FilterType.Category, FilterType.Collection];
}
