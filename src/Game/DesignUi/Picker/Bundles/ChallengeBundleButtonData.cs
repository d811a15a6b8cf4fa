namespace Hollyrest;

/// A bundle that has what the player tries on.
public sealed class ChallengeBundleButtonData(ItemData item, StoreItemData bundle)
{
    public ItemData ItemData => item;
    public StoreItemData StoreItemData => bundle;

    /// Where its tip points, from the middle of the list.
    public float ArrowPosition { get; set; }

    /// The player doesn't want it. It stays away until he tries something else on.
    public bool Closed { get; set; }

    /// It came into sight once.
    public bool Viewed { get; set; }
}
