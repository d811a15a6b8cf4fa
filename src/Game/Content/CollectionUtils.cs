namespace Hollyrest;

public static class CollectionUtils
{
    public static bool CollectionsContains(IEnumerable<CollectionData>? collections, ItemData? item) =>
        item is not null && collections?.Any(collection => collection.ItemsHash.Contains(item.Id)) == true;

    /// Returns the collections that an item or an achievement belongs to.
    public static List<CollectionData>? GetCollections(CMSData row) =>
        GlobalData.GameData?.CollectionsItemDict.GetValueOrDefault(row.GetType())?.GetValueOrDefault(row.Id);
}
