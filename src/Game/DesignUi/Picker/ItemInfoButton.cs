namespace Hollyrest;

/// An item, and how many of it the player owns. A tap tells more about it.
public class ItemInfoButton : Layout
{
    readonly Badge? badge;
    readonly ItemRewardBadge? itemRewardBadge;
    ItemData? itemData;

    /// Never shows how many there are.
    public bool DisableBadge { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref itemData);
    }

    public void ShowBadge(bool show) => badge.SetActive(show);
    public void ShowItemRewardBadge(bool show) => itemRewardBadge.SetActive(show);

    /// To be placed in the caller's own sequence.
    public Sequence PopRewardBadgeSequence() => new Sequence().Insert(0, () => ShowItemRewardBadge(true));

    public void OnInfoButtonPressed() => Engine.Get<CanvasManager>()?.OpenPopup("ItemDetailsPopup", itemData);
}
