namespace Hollyrest;

public static class CollectionUtils
{
    public static bool CollectionsContains(IEnumerable<CollectionData>? collections, ItemData? item) => item is not null && collections?.Any(collection => collection.ItemsHash.Contains(item.Id)) == true;

    /// Those that an item, or an achievement, belongs to.
    public static List<CollectionData>? GetCollections(CMSData row) => GlobalData.GameData?.CollectionsItemDict.GetValueOrDefault(row.GetType())?.GetValueOrDefault(row.Id);

    /// Whatever is in any of them.
    public static Sql GetUnionedFilterQuery(IEnumerable<CollectionData>? collections) =>
        Sql.Join(" OR ", collections?.Select(static collection => collection.ToFilterQuery())) is { IsEmpty: false } any ? $"({any})" : Sql.Empty;
}
