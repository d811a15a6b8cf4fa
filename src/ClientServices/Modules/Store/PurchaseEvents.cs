namespace Kinloft.Client.Purchasing;

/// Raised after a purchase, when the balances are up to date. The listing is null if the catalogue doesn't contain it.
public record PurchaseCreditedEvent(
    string StoreSkuId, bool IsInternalPurchase, StoreListingSkuDto? ListingPurchased,
    string StorefrontName, InventoryAdjustmentDto? Adjustments) : IDomainEvent;

public enum PurchaseProblem
{
    ApiError = 4,
}

/// Raised when a purchase has failed. The object is reused, so handlers have to copy what they keep.
public class PurchaseProblemEvent : IDomainEvent
{
    public PurchaseProblem Problem { get; set; }
    public Error? Error { get; set; }
    public bool IsInternalPurchase { get; init; }
}
