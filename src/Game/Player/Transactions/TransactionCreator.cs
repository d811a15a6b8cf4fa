using Kinloft.Common;
using Tollmere.Econ;
using static Hollyrest.GameConstants;

namespace Tollmere.Transactions;

/// Creates the transactions for garden items, for listings of the store, and for the exchange of diamonds.
public static class TransactionCreator
{
    /// Creates the purchase of several pieces of a garden item.
    public static Transaction ToTransaction(ItemData item)
    {
        EventManager.Invoke(AnalyticsEvent.TrackGTIIAP, item);
        var told = AnalyticsManager.GTI?.VerrowAnalyticsData;
        var transaction = Create(StoreServices.GetPurchaseName([item.Id]), item.Costs, [new(Table.Item, item.Id, Configs.ItemsPerBuy)],
            () => StoreServices.BuyItem([item.Id], item.Costs, told));
        transaction.Data = new() { ["ItemId"] = item.Id };
        transaction.OnClientError += TransactionUtilities.HandleClientError;
        transaction.OnSuccessTransaction += GameItemSuccessTransaction;
        return transaction;
    }

    public static Transaction ToTransaction(StoreItemData listing)
    {
        EventManager.Invoke(AnalyticsEvent.TrackGTIIAP, listing);
        var told = AnalyticsManager.GTI?.GameTransactionAnalyticsData;
        var transaction = Create(listing.Id, listing.Costs, listing.Rewards, () => StoreServices.BuyStoreItem(listing.Id, listing.Costs, told));
        transaction.OnClientError += TransactionUtilities.HandleClientError;
        transaction.OnSuccessTransaction += OnStoreBuyItemSuccess;
        return transaction;
    }

    /// Creates the exchange of diamonds for a missing currency, one for one. It has no handler for client errors, because the popup that offers it says when
    /// there are too few diamonds.
    public static Transaction CreateExchangeTransaction(LineItem reward)
    {
        EventManager.Invoke(AnalyticsEvent.OnExchangeTransaction);
        var told = AnalyticsManager.GTI?.VerrowAnalyticsData;
        var cost = new LineItem(Table.Currency, Currency.Diamonds, reward.c);
        var transaction = Create(StoreServices.GetPurchaseName(cost, reward), [cost], [reward], () => StoreServices.Exchange(cost, reward, told));
        transaction.OnSuccessTransaction += GameItemSuccessTransaction;
        return transaction;
    }

    static Transaction Create<T>(string name, List<LineItem> costs, List<LineItem> rewards, Func<Task<Response<T>>> buy)
    {
        var transaction = new Transaction { PurchaseName = name, Costs = costs, Rewards = rewards, ServerValidation = t => Ask(t, buy) };
        transaction.ClientValidation += TransactionUtilities.CheckResources;
        transaction.OnServerError += TransactionUtilities.HandleServerError;
        return transaction;
    }

    /// Sends the purchase. If it is refused or gets no response, the wallet is fetched again, since the client's copy may be wrong.
    static async Task Ask<T>(Transaction transaction, Func<Task<Response<T>>> buy)
    {
        try { transaction.ServerResult = CreateResponseServerResult(await buy()); }
        finally
        {
            if (transaction.ServerResult is not { Success: true }) _ = Engine.Get<UserManager>()?.ReconcileWallet();
        }
    }

    /// Marks a transaction as failed after a timeout.
    public static void ToFailedServerTransaction(Transaction transaction, object error) =>
        (transaction.ServerResult, transaction.CurrentStatus) = (new(false, error, null), Transaction.Status.Fail);

    public static ServerResult CreateResponseServerResult<T>(Response<T> response) => new(response.IsSuccess, response.Error, response.Data);

    static void GameItemSuccessTransaction(Transaction t)
    {
        var bought = t.ServerResult?.GetData<InventoryTransactionResponse>();
        GlobalData.UserData?.Inventory?.ApplyTransaction(bought, raiseEvent: true, saveFlags: false);
        EventManager.Invoke(StoreEvent.OnGameItemPurchased, bought);
    }

    static void OnStoreBuyItemSuccess(Transaction t) =>
        GlobalData.UserData?.Inventory?.ApplyTransaction(t.ServerResult?.GetData<PurchaseResponse>()?.TransactionResponse, raiseEvent: true, saveFlags: true);
}
