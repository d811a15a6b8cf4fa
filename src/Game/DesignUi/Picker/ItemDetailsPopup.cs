namespace Hollyrest;

/// All there is to know about an item, and a button that buys it.
public class ItemDetailsPopup : Panel
{
    ItemData? itemData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref itemData);
    }

    /// The count of those that the player owns jumps.
    public void PlayBadgeAnimation() { }
}
