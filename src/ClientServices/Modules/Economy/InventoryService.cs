using Stage;

namespace Kinloft.Client.Services;

/// The player's inventory on this device. It is available before the first response, changes at once with the player's actions, and is replaced by newer ones
/// from the server.
public partial class InventoryService : IInventoryService
{
    readonly Component runner;

    public InventoryService(Component runner)
    {
        this.runner = runner;
        runner.Run(TrackRechargables_Routine());
        // Stale response: an inventory that was requested before a logout belongs to the previous player.
        DomainEvents.RegisterDomainEventHandler<UserLoggedOutEvent>(_ => LastRequestTime = Loop.UtcNow);
    }

    /// Time at which the current inventory was requested.
    public DateTime LastRequestTime { get; set; }

    public bool IsAvailable => Inventory is not null;

    public Inventory? Inventory
    {
        get => DiskBasedCache.Get<Inventory>(CacheKeys.InventoryKey);
        set
        {
            var before = CreateInventoryDictionary();
            DiskBasedCache.Set(CacheKeys.InventoryKey, value, serializeInMainThread: true);
            foreach (var (key, item) in value?.ToDictionary() ?? [])
                if (before?.GetValueOrDefault(key) is var old && (old is null || old.Quantity != item.Quantity))
                    InventoryItemUpdatedEvent.InventoryItemUpdate(item, old?.Quantity ?? 0, entireInventoryUpdated: true);
            DomainEvents.Raise(new InventoryUpdatedEvent());
        }
    }

    static ICommodityService? Commodities => CommonServiceFactory.GetServiceIfExists<ICommodityService>();

    public Dictionary<string, InventoryItem>? CreateInventoryDictionary() => Inventory?.ToDictionary();

    public Dictionary<string, long> GetOwnedCommodities() => Inventory?.InventoryItems.ToDictionary(item => item.Key, item => item.Value.Quantity) ?? [];

    public long GetBalance(string commodityKey) => Inventory?.GetQuantity(commodityKey) ?? 0;

    public bool CanAfford(string commodityKey, long quantity) => GetBalance(commodityKey) >= quantity;

    public long? GetCap(string commodityKey) => Commodities?.GetCommodity(commodityKey)?.Cap;

    public InventoryResponse GetCurrentInventoryAsResponse() => new()
    {
        OwnedItems = (Inventory?.InventoryItems ?? []).ToDictionary(item => item.Key, item => new UserInventoryLineItemDto
        {
            Count = item.Value.Quantity,
            Modified = item.Value.ModifiedDate ?? Loop.UtcNow,
            RechargeDate = item.Value.RechargeStartTime,
        }),
    };

    public void UpdateEntireInventoryLocally(InventoryResponse updatedInventory) => UpdateEntireInventoryLocally(new Inventory(updatedInventory));

    /// Replaces the inventory unless the new one is outdated; forceUpdate skips that check. Without a request time, it counts as requested just now.
    public void UpdateEntireInventoryLocally(Inventory? updatedInventory, DateTime? requestTime = null, bool forceUpdate = false)
    {
        var time = requestTime ?? Loop.UtcNow;
        if (updatedInventory is null || !forceUpdate && IsOutOfDate(updatedInventory, time)) return;
        Inventory = updatedInventory;
        LastRequestTime = time;
    }

    /// Stale response: responses can arrive out of order, so the server's version decides. If versions are missing or equal, an inventory that was requested
    /// before the last change on the device is outdated.
    bool IsOutOfDate(Inventory updated, DateTime time) =>
        Inventory is { Version: not 0 and var version } && updated.Version != 0 && updated.Version != version
            ? updated.Version < version
            : time < LastRequestTime;

    public void HandleInventoryTransactionResponse(InventoryTransactionResponse response) => HandleInventoryTransactionResponse(response, null);

    public void HandleInventoryTransactionResponse(InventoryTransactionResponse response, DateTime? requestTime, bool forceUpdate = false)
    {
        UpdateEntireInventoryLocally(FromServer(response.Inventory), requestTime, forceUpdate);
        DomainEvents.RaisePooled<InventoryTransactionEvent>(transaction => transaction.Initialize(response));
    }

    Inventory? FromServer(InventoryResponse? response)
    {
        if (response is null) return null;
        var inventory = new Inventory(response);
        DeductLocalCommodityDeductions(inventory);
        return inventory;
    }

    public Error? AdjustInventoryLocally(string commodityKey, long quantity, InventoryAdjustmentOptions options = default) =>
        AdjustInventoryLocally(commodityKey, quantity, null, checkHardCap: false);

    /// Changes a balance on this device. Before the first inventory has arrived, gains are ignored, because that inventory will include them.
    public Error? AdjustInventoryLocally(string commodityKey, long quantity, DateTime? newRechargeStartTime, bool checkHardCap, bool isOptimistic = false)
    {
        if (quantity == 0) return null;
        if (Inventory is not { } inventory) return quantity < 0 ? Errors.Economy.InsufficientFunds : null;

        var item = inventory.Get(commodityKey) ?? inventory.Create(commodityKey);
        if (quantity < 0 && quantity < -item.Quantity) return Errors.Economy.InsufficientFunds;
        if (quantity > 0 && quantity > long.MaxValue - item.Quantity) return Errors.Economy.CannotCreditQuantity;

        var commodity = Commodities?.GetCommodity(commodityKey);
        if (commodity is { RechargeAmount: > 0, Cap: { } full })
            item.RechargeStartTime = quantity < 0 && item.Quantity >= full ? Loop.UtcNow
                : quantity > 0 && item.Quantity < full ? newRechargeStartTime ?? item.RechargeStartTime
                : item.RechargeStartTime;

        long previous = item.Quantity;
        item.Quantity = Math.Max(0, previous + quantity);
        if (commodity is { Cap: { } cap } && (!checkHardCap || commodity.HardCapped) && quantity > 0)
            item.Quantity = Math.Min(item.Quantity, Math.Max(cap, previous));

        UpdateEntireInventoryLocally(inventory, forceUpdate: true);
        InventoryItemUpdatedEvent.InventoryItemUpdate(item, previous, entireInventoryUpdated: false, isOptimistic);
        DomainEvents.RaisePooled<LocalInventoryItemUpdatedEvent>(changed => (changed.CommodityKey, changed.Quantity) = (commodityKey, quantity));
        return null;
    }
}
