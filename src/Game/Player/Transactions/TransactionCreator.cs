using Kinloft.Common;
using Tollmere.Econ;
using static Hollyrest.GameConstants;

namespace Tollmere.Transactions;

/// Makes transactions of what can be bought, ready to be tried.
public static class TransactionCreator
{
    /// Some of an item, for a garden that lacks it.
    public static Transaction ToTransaction(ItemData item)
    {
        EventManager.Invoke(AnalyticsEvent.TrackGTIIAP, item);
        var told = AnalyticsManager.GTI?.VerrowAnalyticsData;
        var transaction = Create(StoreServices.NameOf([item.Id]), item.Costs, [new(Table.Item, item.Id, Configs.ItemsPerBuy)],
            () => StoreServices.BuyItem([item.Id], item.Costs, told));
        transaction.Data = new() { ["ItemId"] = item.Id };
        transaction.OnClientError += TransactionUtilities.HandleClientError;
        transaction.OnSuccessTransaction += GameItemSuccessTransaction;
        return transaction;
    }

    /// A listing of the store.
    public static Transaction ToTransaction(StoreItemData listing)
    {
        EventManager.Invoke(AnalyticsEvent.TrackGTIIAP, listing);
        var told = AnalyticsManager.GTI?.GameTransactionAnalyticsData;
        var transaction = Create(listing.Id, listing.Costs, listing.Rewards, () => StoreServices.BuyStoreItem(listing.Id, listing.Costs, told));
        transaction.OnClientError += TransactionUtilities.HandleClientError;
        transaction.OnSuccessTransaction += OnStoreBuyItemSuccess;
        return transaction;
    }

    /// Diamonds for what is missing, one for one. Whoever offers that also tells when there are too few.
    public static Transaction CreateExchangeTransaction(LineItem reward)
    {
        EventManager.Invoke(AnalyticsEvent.OnExchangeTransaction);
        var told = AnalyticsManager.GTI?.VerrowAnalyticsData;
        var cost = new LineItem(Table.Currency, Currency.Diamonds, reward.c);
        var transaction = Create(StoreServices.NameOf(cost, reward), [cost], [reward], () => StoreServices.Exchange(cost, reward, told));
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

    /// Whoever hears no or nothing has believed something wrong, or doesn't know what it has led to.
    static async Task Ask<T>(Transaction transaction, Func<Task<Response<T>>> buy)
    {
        try { transaction.ServerResult = CreateResponseServerResult(await buy()); }
        finally
        {
            if (transaction.ServerResult is not { Success: true }) _ = Engine.Get<UserManager>()?.CatchUp();
        }
    }

    /// For whoever has stopped waiting.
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
