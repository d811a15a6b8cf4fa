using System.Collections;
using Stage;
using static Kinloft.Client.Services.NetworkRequestPriority;

namespace Kinloft.Client.Services;

// Requests to the server. Methods return their request for the caller to queue, unless they say otherwise.
public partial class InventoryService
{
    const float ResponseTimeoutSeconds = 60, SecondsBetweenRecoveries = 2;

    Routine? recovery;
    int uncertainChanges;

    static NetworkRequestFactory Requests => CommonServiceFactory.GetService<NetworkRequestFactory>();

    public void RefreshFromServer(Action<Error?>? callback) => NetworkService.QueueNetworkRequest(UpdateInventory(callback, High, forceUpdate: false));

    public void RefreshUntilAnswered()
    {
        uncertainChanges++;
        if (recovery is not { IsRunning: true }) recovery = runner.Run(Recover());
    }

    /// Refreshes the inventory until a response covers the latest uncertain change. Refreshes that were requested before that change don't count.
    IEnumerator Recover()
    {
        int settled = 0;
        while (settled != uncertainChanges)
        {
            bool isAnswered = false, isKnown = false;
            yield return Wait.Until(static () => NetworkService.HasNetworkConnectivity);
            int asked = uncertainChanges;
            RefreshFromServer(error => (isAnswered, isKnown) = (true, error?.IsNetworkError() != true));
            yield return new WaitUntilWithTimeout(() => isAnswered, ResponseTimeoutSeconds);
            if (isKnown) settled = asked;
            else yield return Wait.RealSeconds(SecondsBetweenRecoveries);
        }
    }

    public void DebugAdjust(string commodityKey, long quantity, Action<Error?>? callback)
    {
        if (AdjustInventory(commodityKey, quantity, callback, null, High, partOfInventoryBatch: false) is { } request)
            NetworkService.QueueNetworkRequest(request);
    }

    public NetworkRequest? AdjustInventory(
        string commodityKey, long quantity, Action<Error?>? onComplete,
        NetworkRequest? dependsOnRequest, NetworkRequestPriority priority, bool partOfInventoryBatch) =>
        AdjustInventory(
            commodityKey, quantity, LedgerEntryType.Unknown, ReferenceType.Game, onComplete, dependsOnRequest, priority, partOfInventoryBatch,
            isDebugRequest: false, checkHardCapped: false);

    /// Changes a balance through the server. Optimistic update: without a callback, the change applies at once and the response corrects it; with one, the
    /// response applies it.
    public NetworkRequest? AdjustInventory(
        string commodityKey, long quantity, LedgerEntryType entryType, ReferenceType referenceType, Action<Error?>? onComplete,
        NetworkRequest? dependsOnRequest, NetworkRequestPriority priority, bool partOfInventoryBatch, bool isDebugRequest, bool checkHardCapped)
    {
        if (quantity == 0)
        {
            onComplete?.Invoke(null);
            return null;
        }
        if (onComplete is null && AdjustInventoryLocally(commodityKey, quantity, null, checkHardCapped, isOptimistic: true) is not null) return null;

        var time = Loop.UtcNow;
        var request = Requests.AdjustInventory(new()
        {
            UserId = UserService.Instance.User?.Id ?? 0,
            CommodityKey = commodityKey,
            Quantity = quantity,
            LedgerEntryType = entryType,
            ReferenceType = referenceType,
            ItemType = InventoryItemType.Own,
            TransactionId = Guid.NewGuid().ToString("N"),
            Memo = isDebugRequest ? "Debug Console" : quantity > 0 ? "In game bonus" : "In game use",
        }, Finish, priority);
        request.DependsOn = dependsOnRequest;
        return request;

        void Finish(Response<InventoryTransactionResponse> response)
        {
            bool isLeftToTheLast = partOfInventoryBatch && (onComplete is not null || response.IsSuccess);
            if (!isLeftToTheLast) ApplyOrRefresh(response.Data, time);
            onComplete?.Invoke(response.Error);
        }
    }

    /// Applies the response. After a failure, the inventory is refreshed: the server may have made the change, or an optimistic update has to be undone.
    void ApplyOrRefresh(InventoryTransactionResponse? transaction, DateTime requestTime)
    {
        if (transaction is not null) HandleInventoryTransactionResponse(transaction, requestTime);
        else RefreshUntilAnswered();
    }

    /// Changes several balances in order. The last request is returned; the others are already queued, and are sent together with it.
    public NetworkRequest? AdjustInventory(IReadOnlyList<KeyValuePair<string, long>>? commodityKeyAndQuantityPairs, Action<Error?>? onComplete)
    {
        Error? firstError = null;
        NetworkRequest? last = null;
        var pairs = (commodityKeyAndQuantityPairs ?? []).Where(pair => pair.Value != 0).ToList();
        foreach (var (commodityKey, quantity) in pairs.SkipLast(1))
        {
            last = AdjustInventory(commodityKey, quantity, error => firstError ??= error, last, Low, partOfInventoryBatch: true);
            NetworkService.QueueNetworkRequest(last);
        }
        if (pairs is [.., var (lastKey, lastQuantity)])
            return AdjustInventory(lastKey, lastQuantity, error => onComplete?.Invoke(firstError ?? error), last, High, partOfInventoryBatch: false);

        onComplete?.Invoke(null);
        return null;
    }

    public NetworkRequest UpdateInventory(Action<Error?>? onComplete, NetworkRequestPriority priority, bool forceUpdate)
    {
        var time = Loop.UtcNow;
        return Requests.UpdateInventory(response =>
        {
            if (response.IsSuccess) UpdateEntireInventoryLocally(FromServer(response.Data), time, forceUpdate);
            onComplete?.Invoke(response.Error);
        }, priority);
    }

    /// Queues the request by itself.
    public NetworkRequest UpdateAllPossibleInventory(Action<Error?>? onComplete, NetworkRequestPriority priority)
    {
        var time = Loop.UtcNow;
        var request = Requests.AllPossibleInventory(response =>
        {
            if (response.Data?.Inventory is { } inventory && LastRequestTime < time) UpdateEntireInventoryLocally(inventory, time);
            onComplete?.Invoke(response.Error);
        }, priority);
        NetworkService.QueueNetworkRequest(request);
        return request;
    }
}
