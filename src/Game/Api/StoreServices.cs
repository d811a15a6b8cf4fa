using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Client;
using Verrow.Common.Analytics;
using Verrow.Common.Inventory;
using Verrow.Common.Store;

namespace Hollyrest;

/// Buys with in-game currencies at the price that the player has seen. Every purchase has an idempotency key, so that a retry doesn't pay twice.
public static class StoreServices
{
    public static Task<Response<PurchaseResponse>> BuyStoreItem(string id, List<LineItem> costs, GameTransactionAnalyticsData? analyticsData = null) =>
        Buy<PurchaseResponse>("store/internal/purchase", id, costs, transaction => new PurchaseRequest
        {
            StoreListingName = id, TransactionId = transaction, AnalyticsData = analyticsData,
        });

    /// Buys items. The server decides how many pieces of each a purchase contains.
    public static Task<Response<VerrowInventoryResponse>> BuyItem(int[] ids, List<LineItem> costs, VerrowGameTransactionAnalyticsData? analyticsData = null) =>
        Buy<VerrowInventoryResponse>("verrow-inventory/buy", GetPurchaseName(ids), costs, transaction => new VerrowInventoryBuyRequest
        {
            Ids = ids, TransactionId = transaction, VerrowAnalyticsData = analyticsData,
        });

    public static Task<Response<VerrowInventoryResponse>> Exchange(LineItem cost, LineItem reward, VerrowGameTransactionAnalyticsData? analyticsData = null) =>
        Buy<VerrowInventoryResponse>("verrow-store/exchange", GetPurchaseName(cost, reward), [cost], transaction => new StoreExchangeRequest
        {
            CostId = cost.Key, RewardId = reward.Key, Quantity = reward.c, TransactionId = transaction, VerrowAnalyticsData = analyticsData,
        }, canTimeOut: false);

    // Names by which a retry finds the idempotency key of the first attempt. A store listing uses its id.
    public static string GetPurchaseName(int[] items) => $"items {string.Join(' ', items)}";
    public static string GetPurchaseName(LineItem cost, LineItem reward) => $"{reward.c} {reward.Key} for {cost.Key}";

    /// A response that arrives after the timeout still updates the player's balance and the store's listings.
    static async Task<Response<T>> Buy<T>(string route, string what, List<LineItem> costs, Func<string, Request> ask, bool canTimeOut = true)
    {
        string transaction = PurchaseIds.Take(what);
        bool isLate = false;
        try
        {
            var price = KinloftAPI.Query(("price", StoreUtilities.ToDtos(costs).ToCanonicalPrice()));
            return await KinloftAPI.Post<T>(route, ask(transaction), OnResponse, price, canTimeOut);
        }
        catch (TimeoutException)
        {
            isLate = true;
            throw;
        }

        void OnResponse(Response<T> answer)
        {
            var user = Engine.Get<UserManager>();
            if (!PurchaseIds.ReleaseIfAnswered(transaction, answer.Error, isLate)) user?.UnconfirmedPurchases.Add(transaction);
            if (!isLate) return;
            _ = user?.ReconcileWallet();
            Engine.Get<StoreManager>()?.UpdateStoreListingsAsync();
        }
    }
}
