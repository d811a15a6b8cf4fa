using Tollmere.ErrorMessages;
using Tollmere.Transactions;

namespace Hollyrest;

// Everything here resolves to the finished transaction, whether it came to a purchase or not.
public partial class StoreManager
{
    const string TimedOut = "Transaction has TimedOut.";

    /// On their way, by the item's id.
    readonly Dictionary<int, Task<Transaction>> itemPurchases = [];

    /// Some pieces of a thing for gardens. Whoever asks again before there is an answer pays once.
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

    /// Something that the store sells. What couldn't be paid before is the root: it is bought right after.
    /// Whoever lacks money may find some after this has ended, and then has it, too.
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
            // What was bought stays bought, also when what it was for got no answer.
            var lost = transaction;
            while (lost is { Success: true, RootTransaction: { } next }) lost = next;
            TransactionCreator.ToFailedServerTransaction(lost, TimedOut);
        }
        return transaction;
    }
}
