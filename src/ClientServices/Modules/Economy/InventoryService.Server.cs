using System.Collections;
using Stage;
using static Kinloft.Client.Services.NetworkRequestPriority;

namespace Kinloft.Client.Services;

// What goes to the server and comes from there. Requests are returned for the caller to queue, unless it says otherwise.
public partial class InventoryService
{
    const float LongestAnswerSeconds = 60, SecondsBetweenRecoveries = 2;

    Routine? recovery;
    int doubts;

    static NetworkRequestFactory Requests => CommonServiceFactory.GetService<NetworkRequestFactory>();

    public void RefreshFromServer(Action<Error?>? callback) => NetworkService.QueueNetworkRequest(UpdateInventory(callback, High, forceUpdate: false));

    public void RefreshUntilAnswered()
    {
        doubts++;
        if (recovery is not { IsRunning: true }) recovery = runner.Run(Recover());
    }

    /// What was asked for before the last doubt doesn't settle it.
    IEnumerator Recover()
    {
        int settled = 0;
        while (settled != doubts)
        {
            bool isAnswered = false, isKnown = false;
            yield return Wait.Until(static () => NetworkService.HasNetworkConnectivity);
            int asked = doubts;
            RefreshFromServer(error => (isAnswered, isKnown) = (true, error?.IsNetworkError() != true));
            yield return new WaitUntilWithTimeout(() => isAnswered, LongestAnswerSeconds);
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

    /// Without a callback the change shows at once, and the answer corrects it. With one, the answer brings it.
    public NetworkRequest? AdjustInventory(
        string commodityKey, long quantity, LedgerEntryType entryType, ReferenceType referenceType, Action<Error?>? onComplete,
        NetworkRequest? dependsOnRequest, NetworkRequestPriority priority, bool partOfInventoryBatch, bool isDebugRequest, bool checkHardCapped)
    {
        if (quantity == 0)
        {
            onComplete?.Invoke(null);
            return null;
        }
        if (onComplete is null && AdjustInventoryLocally(commodityKey, quantity, null, checkHardCapped, isAskedOfServer: true) is not null) return null;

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
            if (!isLeftToTheLast) Settle(response.Data, time);
            onComplete?.Invoke(response.Error);
        }
    }

    /// A change that failed may have been made all the same, or has to be undone here.
    void Settle(InventoryTransactionResponse? transaction, DateTime requestTime)
    {
        if (transaction is not null) HandleInventoryTransactionResponse(transaction, requestTime);
        else RefreshUntilAnswered();
    }

    /// Changes that belong together, one after the other. The last request is returned; the others wait in the queue and leave with it.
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
