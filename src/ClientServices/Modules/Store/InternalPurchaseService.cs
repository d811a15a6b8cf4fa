using Kinloft.Client.Services;

namespace Kinloft.Client.Purchasing;

/// Buys store listings that are paid for with the game's own currencies.
public class InternalPurchaseService
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(nameof(InternalPurchaseService));

    readonly PurchaseProblemEvent purchaseProblemEvent = new() { IsInternalPurchase = true };

    /// Purchases whose response was lost: maps their transaction ids, which are idempotency keys, to their listings. If the player buys such a listing again,
    /// the same id is sent, and he doesn't pay twice.
    readonly Dictionary<string, string> unconfirmedPurchases = [];

    static IInventoryService Inventory => CommonServiceFactory.GetService<IInventoryService>();

    /// The outcome arrives as a <see cref="PurchaseCreditedEvent"/> or a <see cref="PurchaseProblemEvent"/>.
    public void Purchase(string storeListingName, Action<PurchaseProblem>? problemHandler = null, GameTransactionAnalyticsData? analytics = null)
    {
        string transactionId = unconfirmedPurchases.FirstOrDefault(purchase => purchase.Value == storeListingName).Key ?? Guid.NewGuid().ToString("N");
        unconfirmedPurchases.Remove(transactionId);
        NetworkService.QueueNetworkRequest(CommonServiceFactory.GetService<NetworkRequestFactory>().KinloftPurchaseInternal(storeListingName, response =>
        {
            if (response.Error?.IsNetworkError() == true)
            {
                unconfirmedPurchases[transactionId] = storeListingName;
                Inventory.RefreshUntilAnswered();
            }
            if (response.IsSuccess) Credit(storeListingName, response.Data?.TransactionResponse);
            else Fail(response.Error, problemHandler);
        }, analytics, transactionId));
    }

    public void RaiseProblem(PurchaseProblem problem, Action<PurchaseProblem>? listener, Error? error)
    {
        (purchaseProblemEvent.Problem, purchaseProblemEvent.Error) = (problem, error);
        DomainEvents.Raise(purchaseProblemEvent);
        listener?.Invoke(problem);
    }

    void Fail(Error? error, Action<PurchaseProblem>? problemHandler)
    {
        logger.Warn("InternalPurchaseService: Error response from purchasing API: {0}", error?.Message);
        RaiseProblem(PurchaseProblem.ApiError, problemHandler, error);
    }

    /// Updates the balances before the event is raised, so that its handlers find the new ones.
    static void Credit(string listingName, InventoryTransactionResponse? transaction)
    {
        if (transaction?.Adjustments is { } adjustments)
            logger.Info("InternalPurchaseService: Credited with {0:n0} adjustments", adjustments.Adjustments?.Count ?? 0);
        else logger.Warn("InternalPurchaseService: Successful purchase had no inventory adjustments");

        var storefronts = CommonServiceFactory.GetService<StorefrontsService>();
        var listing = storefronts.GetListing(listingName);
        if (transaction is not null) Inventory.HandleInventoryTransactionResponse(transaction);
        DomainEvents.Raise(new PurchaseCreditedEvent(listingName, true, listing, storefronts.GetStorefrontName(listing), transaction?.Adjustments));
    }
}
