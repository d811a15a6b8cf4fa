namespace Hollyrest;

/// An item among those that growing plants brings. It pops up when it has just been won.
public class NurtureItemButton : Layout
{
    readonly NurseryItemButton nurseryItemButton = null!;
    readonly ItemMysteryOverlay itemMysteryOverlay = null!;

    int itemId;

    NurtureItemButtonRewardAnimation RewardAnim => Get<NurtureItemButtonRewardAnimation>()!;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnInventoryChanged, SetDirty, whileEnabled: true);
        this.Listen(UIEvent.OnNurtureItemRewarded, rewarded => { if (rewarded is int id && id == itemId) RewardAnim.Play(); }, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out itemId)) return;
        nurseryItemButton.SetData(itemId);
        itemMysteryOverlay.SetData(nurseryItemButton.ItemData);
        RewardAnim.PrepareForClaimAnimation(false);
    }

    public override void Refresh()
    {
        base.Refresh();
        nurseryItemButton.Refresh();
        itemMysteryOverlay.Refresh();
    }
}
