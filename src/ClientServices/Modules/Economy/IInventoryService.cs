namespace Kinloft.Client.Services;

/// Manages the balances of the player's commodities on this device.
public interface IInventoryService
{
    bool IsAvailable { get; }

    /// Balances by commodity key, including those that are 0.
    Dictionary<string, long> GetOwnedCommodities();

    /// Changes a balance on this device only. Returns null on success.
    Error? AdjustInventoryLocally(string commodityKey, long quantity, InventoryAdjustmentOptions options = default);

    void HandleInventoryTransactionResponse(InventoryTransactionResponse response);
    void UpdateEntireInventoryLocally(InventoryResponse updatedInventory);

    long GetBalance(string commodityKey);

    /// Time of the next recharge; null if none is due.
    DateTime? GetNextRecharge(string commodityKey);
    long? GetCap(string commodityKey);
    bool CanAfford(string commodityKey, long quantity);

    InventoryResponse GetCurrentInventoryAsResponse();
    void RefreshFromServer(Action<Error?>? callback);

    /// Refreshes the inventory after a change whose response was lost, because the server may have made the change. Retries until the server responds.
    void RefreshUntilAnswered();
    void DebugAdjust(string commodityKey, long quantity, Action<Error?>? callback);
}
