using Kinloft.Common;
using Microsoft.Data.Sqlite;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// The player's inventory, as the server last reported it. Garden items are also kept in an in-memory SQL table, so that queries over the catalogue can join
/// it.
public sealed class InventoryData : IJsonSaveable
{
    const int Tables = 20, MaxNewItems = 100, NewItemsKept = 50;
    const string ItemsTable = "items", NewItems = SaveKeys.Inventory.NewItemIDs;

    readonly Dictionary<int, int>[] resources = [.. Enumerable.Range(0, Tables).Select(static _ => new Dictionary<int, int>())];
    readonly HashSet<int> newItemIDs = [];

    public InventoryData() => ItemsDatabase.CreateDatabase(
        $"count INTEGER, nurtureUnlockedCount INTEGER default 0, activeSeasonPass INTEGER default 0, "
            + $"activeEndlessOffer INTEGER default 0, activeCoop INTEGER default 0", ItemsTable);

    public InMemoryDatabase<ResourceData> ItemsDatabase { get; } = new();

    /// Items that the player got and hasn't looked at yet. They alone are kept on the device.
    public IReadOnlySet<int> NewItemIDs => newItemIDs;

    /// Version of the last response, to recognise stale ones.
    long version;

    public bool IsDirty { get; set; }
    public string Filename => SaveKeys.Inventory.FileName;

    // ---- reading ----

    public int GetCount(int table, int id) => resources[table].GetValueOrDefault(id);
    public int GetCount(LineItem item) => GetCount(item.t, item.id);

    /// How many different things of a table were ever owned.
    public int GetCount(int table) => resources[table].Count;

    /// Whether the player has it or ever had.
    public bool WasEverOwned(int table, int id) => resources[table].ContainsKey(id);

    public LineItem GetLineItem(int table, int id) => new(table, id, GetCount(table, id));
    public LineItem Get(LineItem item) => GetLineItem(item.t, item.id);
    public bool Has(LineItem item) => GetCount(item) >= item.c;
    public bool Has(IEnumerable<LineItem> items) => items.All(Has);
    public bool Contains(LineItem item) => GetCount(item) > 0;
    public List<int> GetOwned(int table) => [.. resources[table].Where(static one => one.Value > 0).Select(static one => one.Key)];
    public List<LineItem> GetOwnedLineItems(int table) => [.. GetOwned(table).Select(id => GetLineItem(table, id))];
    public void PrintTable(int t) => JSONUtils.Print(resources[t]);

    // ---- responses of the server ----

    /// Takes the counts of a response; entries that it omits stay unchanged. Race condition: responses can overtake each other, so an older version is ignored.
    public void SetInventory(InventoryResponse? data, bool raiseEvent)
    {
        if (data is null || data.Version > 0 && data.Version < version) return;
        version = data.Version;
        SetOwnedItems(data.OwnedItems.Select(static one => Split(one.Key, one.Value.Count)), raiseEvent);
    }

    public void SetInventory(IReadOnlyDictionary<int, long>? items, bool raiseEvent) =>
        SetOwnedItems(items?.Select(static one => new LineItem(Table.Item, one.Key, one.Value)), raiseEvent);

    void SetOwnedItems(IEnumerable<LineItem>? owned, bool raiseEvent)
    {
        if (owned?.ToList() is not { Count: > 0 } items) return;
        foreach (var item in items) Set(item);
        RaiseChanged(items, raiseEvent);
    }

    /// Applies the result of a purchase or reward. With saveFlags, the items and titles received are marked as new.
    public void ApplyTransaction(InventoryTransactionResponse? data, bool raiseEvent, bool saveFlags)
    {
        SetInventory(data?.Inventory, raiseEvent);
        if (saveFlags) SetAdjustedItems(data?.Adjustments?.Adjustments);
        if (data?.ExtraData.GetPlayerXp()?.Status is { } experience) Engine.Get<UserLevelManager>()?.HandleExpChange(experience);
    }

    void SetAdjustedItems(List<LineItemAdjustmentDto>? adjustments)
    {
        if (adjustments.IsEmpty()) return;
        foreach (var given in adjustments.Select(static one => Split(one.CommodityKey ?? "", one.Quantity)).Where(static one => one.c > 0))
            if (given.IsItem()) MarkAsNew(given.id);
            else if (given.IsTitle()) UserManager.AddUnseenTitle(given.id);
        if (IsDirty) LocalStorage.Save(this);
    }

    static LineItem Split(string key, long count) => new(key, count);

    // ---- optimistic changes, before the server confirms them ----

    public bool Modify(List<LineItem>? changes, bool raiseEvent)
    {
        if (changes.IsEmpty()) return false;
        Add(changes);
        foreach (var change in changes.Where(LineItemUtils.IsItem)) MarkAsNew(change.id);
        RaiseChanged([.. changes.Select(Get)], raiseEvent);
        return true;
    }

    public void Add(IEnumerable<LineItem> changes)
    {
        foreach (var change in changes) Set(change with { c = GetCount(change) + change.c });
    }

    public void Set(LineItem item) => resources[item.t][item.id] = (int)Math.Clamp(item.c, int.MinValue, int.MaxValue);

    /// Raises the events for a change. The SQL table is updated first, because listeners query it.
    void RaiseChanged(List<LineItem> changed, bool raiseEvent)
    {
        var items = new Dictionary<int, object?>();
        foreach (var item in changed.Where(LineItemUtils.IsItem)) items[item.id] = item.c;
        if (items.Count > 0) UpdateItemDatabaseCount(items);
        if (raiseEvent) EventManager.Invoke(GameEvent.OnInventoryChanged, this);
        EventManager.Invoke(DebugEvent.OnInventoryChanged, this);
    }

    // ---- the table of items ----

    public void UpdateItemDatabaseCount(IReadOnlyDictionary<int, object?> values) => ItemsDatabase.UpdateColumn("count", values);
    public void UpdateItemDatabaseNurtureUnlocked(IReadOnlyDictionary<int, object?> values) => ItemsDatabase.UpdateColumn("nurtureUnlockedCount", values);

    // Each of these takes the running events with their rewards. Items that only past events gave are reset to 0.
    public void UpdateItemDatabaseActiveSeasonPass(params IEnumerable<(int Id, IEnumerable<LineItem> Rewards)> running) =>
        SetActive("activeSeasonPass", running);
    public void UpdateItemDatabaseActiveEndlessOffer(params IEnumerable<(int Id, IEnumerable<LineItem> Rewards)> running) =>
        SetActive("activeEndlessOffer", running);
    public void UpdateItemDatabaseActiveCoop(params IEnumerable<(int Id, IEnumerable<LineItem> Rewards)> running) => SetActive("activeCoop", running);

    /// Stores the id of the event that gives an item. If several do, the first one counts.
    void SetActive(string column, IEnumerable<(int Id, IEnumerable<LineItem> Rewards)> running)
    {
        var active = new Dictionary<int, object?>();
        foreach (var (id, rewards) in running)
            foreach (var item in rewards.Where(LineItemUtils.IsItem)) active.TryAdd(item.id, id);
        foreach (var past in ItemsDatabase.Table?.SELECT($"{Sql.Name(column)} != 0") ?? []) active.TryAdd(past.Id, 0);
        if (active.Count > 0) ItemsDatabase.UpdateColumn(column, active);
    }

    public void AttachGameData(GameData? gameData) => ItemsDatabase.AttachGameData(gameData);
    public void Clear() => ItemsDatabase.DropTable(ItemsTable);

    // ---- new items ----

    void MarkAsNew(int id) => IsDirty |= newItemIDs.Add(id);

    /// True the first time the player looks at it.
    public bool ViewItem(int id)
    {
        if (!newItemIDs.Remove(id)) return false;
        return IsDirty = true;
    }

    public void ClearNewItems()
    {
        newItemIDs.Clear();
        IsDirty = true;
    }

    public string ToJSON() => JSONUtils.ToJsonString(new Dictionary<string, object> { [NewItems] = newItemIDs });

    /// Loads the new items. A list that has grown too long is cut, for players who never look at them.
    public void FromJSON(Dictionary<string, object?> dict)
    {
        var ids = dict.GetIntList(NewItems);
        newItemIDs.Clear();
        newItemIDs.UnionWith(ids.Count > MaxNewItems ? ids.Take(NewItemsKept) : ids);
    }
}

/// An item in the table: how many are owned and grown, and which events give it just now.
public sealed class ResourceData : IFromSql
{
    public int Id { get; private set; }
    public int Count { get; private set; }
    public int NurtureUnlockedCount { get; private set; }
    public int ActiveSeasonPass { get; private set; }
    public int ActiveEndlessOffer { get; private set; }
    public int ActiveCoop { get; private set; }

    public void FromSQL(SqliteDataReader reader)
    {
        (Id, Count, NurtureUnlockedCount) = (reader.GetInt("id"), reader.GetInt("count"), reader.GetInt("nurtureUnlockedCount"));
        (ActiveSeasonPass, ActiveEndlessOffer, ActiveCoop) =
            (reader.GetInt("activeSeasonPass"), reader.GetInt("activeEndlessOffer"), reader.GetInt("activeCoop"));
    }
}
