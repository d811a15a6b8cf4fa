namespace Kinloft.Client.Services;

/// The player's balances.
public interface IInventoryService
{
    bool IsAvailable { get; }

    /// By commodity key; what has been used up counts too.
    Dictionary<string, long> GetOwnedCommodities();

    /// Null when it went well.
    Error? AdjustInventoryLocally(string commodityKey, long quantity, InventoryAdjustmentOptions options = default);

    void HandleInventoryTransactionResponse(InventoryTransactionResponse response);
    void UpdateEntireInventoryLocally(InventoryResponse updatedInventory);

    long GetBalance(string commodityKey);

    /// Null when nothing is coming.
    DateTime? GetNextRecharge(string commodityKey);
    long? GetCap(string commodityKey);
    bool CanAfford(string commodityKey, long quantity);

    InventoryResponse GetCurrentInventoryAsResponse();
    void RefreshFromServer(Action<Error?>? callback);

    /// For changes whose answer was lost: the server may have made them all the same. It is asked until it answers.
    void RefreshUntilAnswered();
    void DebugAdjust(string commodityKey, long quantity, Action<Error?>? callback);
}
