namespace Hollyrest;

/// Creates catalogue filters from rows of the content.
public static class FilterCreator
{
    public static FilterData ToFilter(MaskData mask, FilterType type) => From(mask, type, mask.Categories, $"({mask.FilterMask} & {Column(type)}) != 0");
    public static FilterData ToFilter(ItemTypeData data, FilterType type) => From(data, type, data.Categories, $"{data.Id} == {Column(type)}");
    public static FilterData ToFilter(CategoryData category) => From(category, FilterType.Category, category.Mask, $"({category.Mask} & category) != 0");
    public static FilterData ToFilter(CollectionData collection) =>
        new() { Name = collection.Name, Type = FilterType.Collection, Id = collection.Id, Source = collection, Query = collection.ToFilterQuery() };

    static FilterData From(CMSData row, FilterType type, long categories, Sql query) => new()
    {
        Name = row.Name,
        Type = type,
        Id = row.Id,
        Source = row,
        CategoryMask = categories,
        Start = row.Start,
        End = row.End,
        Enabled = row.Enabled,
        Query = query,
    };

    static Sql Column(FilterType type) => Sql.Name(type.ToString().ToLowerInvariant());
}
