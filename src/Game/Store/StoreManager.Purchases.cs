using Tollmere.ErrorMessages;
using Tollmere.Transactions;

namespace Hollyrest;

// Purchases. The methods here return the finished transaction whether or not it succeeded.
public partial class StoreManager
{
    const string TimedOut = "Transaction has TimedOut.";

    /// Pending purchases by item id.
    readonly Dictionary<int, Task<Transaction>> itemPurchases = [];

    /// Buys a garden item. While a purchase is pending, further calls for the same item return its transaction, so that a double tap pays only once.
    public async Task<Transaction> BuyItem(ItemData item)
    {
        if (itemPurchases.TryGetValue(item.Id, out var pending)) return await pending;
        try { return await (itemPurchases[item.Id] = Buy(item)); }
        finally { itemPurchases.Remove(item.Id); }
    }

    static async Task<Transaction> Buy(ItemData item)
    {
        var transaction = TransactionCreator.ToTransaction(item);
        transaction.OnFinished += finished =>
        {
            if (!finished.Success) return;
            EventManager.Invoke(DesignEvent.OnItemPurchase, item);
            EventManager.Invoke(AudioEvent.OnItemPurchase, item);
            EventManager.Invoke(AnalyticsEvent.OnBuyVirtualItem, item);
        };
        return await Try(transaction);
    }

    /// Buys a listing, and then retries the root transaction that couldn't be paid for before.
    /// If the player first has to get currency, the purchase may succeed after this method has returned: onBoughtLater is called then.
    public async Task<Transaction> BuyStoreItem(StoreItemData listing, Transaction? root = null,
        Action<Transaction>? onFinished = null, Action<Transaction>? onBoughtLater = null)
    {
        var transaction = TransactionCreator.ToTransaction(listing);
        transaction.RootTransaction = root;
        transaction.OnFinished += onFinished;
        transaction.OnSuccessTransaction += _ => OnStoreItemPurchased(listing);
        await Try(transaction);
        storefronts.UpdateVariables(null, null);
        transaction.OnFinished += later =>
        {
            if (!later.Success) return;
            storefronts.UpdateVariables(null, null);
            onBoughtLater?.Invoke(later);
        };
        return transaction;
    }

    internal static async Task<Transaction> Try(Transaction transaction)
    {
        try { await transaction.TryTransaction(); }
        catch (TimeoutException)
        {
            CanvasManager.Instance?.ErrorMessage(ErrorMessages.TimeOut);
            // The timeout may belong to a root transaction. The transactions before it have succeeded and stay so.
            var lost = transaction;
            while (lost is { Success: true, RootTransaction: { } next }) lost = next;
            TransactionCreator.ToFailedServerTransaction(lost, TimedOut);
        }
        return transaction;
    }
}
