namespace Hollyrest;

/// A store made up of several storefronts, shown in the order that its layout gives.
public sealed class CompositeStoreData(string name)
{
    public bool Enabled { get; set; }
    public string Name { get; } = name;
    public List<StoreFrontData> StoreFrontDataList { get; private set; } = [];
    public List<StoreItemData> Items { get; private set; } = [];

    /// Items by id. If several storefronts have the same item, the first one counts.
    public Dictionary<string, StoreItemData> StoreItemDataDict { get; private set; } = [];

    /// The layout's commands.
    public List<Dictionary<string, object?>> StoreOrderList { get; private set; } = [];

    public CompositeStoreData? Set(List<StoreFrontData>? fronts, List<Dictionary<string, object?>>? order)
    {
        if (fronts is null || order is null) return null;
        (StoreFrontDataList, StoreOrderList) = (fronts, order);
        Items = [.. fronts.SelectMany(static front => front.Items)];
        StoreItemDataDict = [];
        foreach (var (id, item) in fronts.SelectMany(static front => front.StoreItemDataDict)) StoreItemDataDict.TryAdd(id, item);
        return this;
    }

    public StoreItemData? GetItemData(string id) => StoreItemDataDict.GetValueOrDefault(id);
}
