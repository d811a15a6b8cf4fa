using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Client;
using Verrow.Common.Analytics;
using Verrow.Common.Inventory;
using Verrow.Common.Store;

namespace Hollyrest;

/// Buys with the game's own currencies. Whoever tries again what got no answer pays once.
public static class StoreServices
{
    public static Task<Response<PurchaseResponse>> BuyStoreItem(string id, GameTransactionAnalyticsData? analyticsData = null, Action<Response<PurchaseResponse>>? callback = null)
    {
        string transaction = PurchaseIds.Take(id);
        return KinloftAPI.Post(
            "store/internal/purchase", new PurchaseRequest { StoreListingName = id, AnalyticsData = analyticsData, TransactionId = transaction }, PurchaseIds.Watch(transaction, callback), canTimeOut: true);
    }

    /// One of each, or however many a purchase gives.
    public static Task<Response<VerrowInventoryResponse>> BuyItem(int[] ids, VerrowGameTransactionAnalyticsData? analyticsData = null, Action<Response<VerrowInventoryResponse>>? callback = null)
    {
        string transaction = PurchaseIds.Take("items " + string.Join(' ', ids));
        return KinloftAPI.Post(
            "verrow-inventory/buy", new VerrowInventoryBuyRequest { Ids = ids, VerrowAnalyticsData = analyticsData, TransactionId = transaction }, PurchaseIds.Watch(transaction, callback), canTimeOut: true);
    }

    /// So much of the reward; the server knows what it costs.
    public static Task<Response<VerrowInventoryResponse>> Exchange(LineItem cost, LineItem reward, VerrowGameTransactionAnalyticsData? analyticsData = null)
    {
        string transaction = PurchaseIds.Take($"{cost.Key} for {reward.c} {reward.Key}");
        return KinloftAPI.Post(
            "verrow-store/exchange",
            new StoreExchangeRequest { CostId = cost.Key, RewardId = reward.Key, Quantity = reward.c, VerrowAnalyticsData = analyticsData, TransactionId = transaction },
            PurchaseIds.Watch<VerrowInventoryResponse>(transaction));
    }
}
