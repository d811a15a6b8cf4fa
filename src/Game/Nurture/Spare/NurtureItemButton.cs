namespace Hollyrest;

/// Item that the player can win by growing plants. An animation plays when he has just won it.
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
