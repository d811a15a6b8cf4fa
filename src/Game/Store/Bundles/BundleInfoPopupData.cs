namespace Hollyrest;

/// The bundle to show, and what for.
public sealed class BundleInfoPopupData
{
    public required StoreItemData StoreItemData { get; init; }
    public BundleInfoPopup.PopupState PopupState { get; set; }

    /// What the player wants of it comes first; -1 for nothing in particular.
    public int TransactionItemId { get; init; } = -1;
    public bool BundleNameAsTitle { get; init; }

    /// The publisher hears who looks at bundles while he designs.
    public bool IsTold { get; init; }

    /// The button that led here shows what a purchase has changed.
    public StoreButton? StoreButton { get; init; }

    /// What the books are told of a purchase that began elsewhere.
    public GTIAnalytics? Purchase { get; init; }

    /// The bundle was bought here for the last time.
    public Action? OnSoldOut { get; init; }
}
