namespace Kinloft.Client.Purchasing;

/// The player has bought something and owns it already. The listing is missing when the catalogue doesn't know it.
public record PurchaseCreditedEvent(
    string StoreSkuId, bool IsInternalPurchase, StoreListingSkuDto? ListingPurchased,
    string StorefrontName, InventoryAdjustmentDto? Adjustments) : IDomainEvent;

public enum PurchaseProblem
{
    ApiError = 4,
}

/// It is used again: keep copies of what it holds.
public class PurchaseProblemEvent : IDomainEvent
{
    public PurchaseProblem Problem { get; set; }
    public Error? Error { get; set; }
    public bool IsInternalPurchase { get; init; }
}
