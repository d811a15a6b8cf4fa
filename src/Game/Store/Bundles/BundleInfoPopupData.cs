namespace Hollyrest;

/// Data of BundleInfoPopup: the bundle, and how to present it.
public sealed class BundleInfoPopupData
{
    public required StoreItemData StoreItemData { get; init; }
    public BundleInfoPopup.PopupState PopupState { get; set; }

    /// Id of the item that the player is interested in, which is listed first; -1 for none.
    public int TransactionItemId { get; init; } = -1;
    public bool BundleNameAsTitle { get; init; }

    /// Whether analytics records when the popup is shown, as for bundles offered while the player designs a garden.
    public bool RecordsAnalytics { get; init; }

    /// The store button that opened the popup, refreshed after a purchase.
    public StoreButton? StoreButton { get; init; }

    /// Analytics data of the button outside the store that opened the popup, recorded with a purchase.
    public GTIAnalytics? Purchase { get; init; }

    /// Called when a purchase here has reached the bundle's purchase limit.
    public Action? OnSoldOut { get; init; }
}
