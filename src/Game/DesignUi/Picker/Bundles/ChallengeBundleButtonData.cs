namespace Hollyrest;

/// Offer of a bundle that contains the previewed item.
public sealed class ChallengeBundleButtonData(ItemData item, StoreItemData bundle)
{
    public ItemData ItemData => item;
    public StoreItemData StoreItemData => bundle;

    /// Horizontal position of the row's tip, from the middle of the list.
    public float ArrowPosition { get; set; }

    /// Whether the player has dismissed the offer. It comes back after an offer for another item, or on the next visit.
    public bool Closed { get; set; }

    /// Whether the offer was scrolled into view before.
    public bool Viewed { get; set; }
}
