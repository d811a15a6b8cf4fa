using System.Numerics;

namespace Hollyrest;

/// Cache for the tabs of an item list: each tab's items and scroll position are restored when the player comes back to it.
public sealed class SelectionPanelItemCache
{
    sealed class CacheData
    {
        public List<ItemData>? Items { get; set; }
        public List<int>? Ids { get; set; }
        public Vector2 ScrollPos { get; set; }
    }

    readonly Dictionary<Enum, CacheData> cache = [];

    CacheData Of(Enum tab) => cache.TryGetValue(tab, out var known) ? known : cache[tab] = new();

    public void CacheTab(Enum selectionType, Vector2 scrollPos) => Of(selectionType).ScrollPos = scrollPos;
    public Vector2 GetPosition(Enum selectionType) => Of(selectionType).ScrollPos;

    // ---- items: the list itself is kept, not a copy ----

    public void CacheItems(Enum selectionType, List<ItemData>? items) => Of(selectionType).Items = items;
    public void AddCacheItems(Enum selectionType, IEnumerable<ItemData> items) => (Of(selectionType).Items ??= []).AddRange(items);
    public List<ItemData>? GetItems(Enum selectionType) => Of(selectionType).Items;
    public bool HasCache(Enum selectionType) => !GetItems(selectionType).IsEmpty();
    public bool IsItemCached(ItemData item, Enum selectionType) => GetItems(selectionType)?.Contains(item) == true;

    // ---- or their ids ----

    public void CacheIds(Enum selectionType, List<int>? ids) => Of(selectionType).Ids = ids;
    public void AddCacheIds(Enum selectionType, IEnumerable<int> ids) => (Of(selectionType).Ids ??= []).AddRange(ids);
    public List<int>? GetIds(Enum selectionType) => Of(selectionType).Ids;
    public bool HasIdCache(Enum selectionType) => !GetIds(selectionType).IsEmpty();

    public void Clear() => cache.Clear();
    public void Clear(Enum selectionType) => cache.Remove(selectionType);
}
