using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Tells the player that a friend has planted the sprout he shared, and shows the reward.
public class SuccessSproutInvitePopup : Panel<SuccessSproutInvitePopupData>
{
    readonly UserProfileGroup userProfileGroup = null!;
    readonly NurseryRewardPanelGroup rewardPanelGroup = null!;

    protected override void Take(SuccessSproutInvitePopupData data)
    {
        userProfileGroup.SetData(data.ProfileData);
        rewardPanelGroup.SetData(NurtureUtils.CreateNurseryRewardPanelGroupData(BabySproutSharing.YouReceive, "", data.WaterReward, null));
    }

    public override void Refresh()
    {
        base.Refresh();
        userProfileGroup.Refresh();
    }

    /// Raises the claim event however the popup is closed. The server has credited the water already, and the event adds it to the inventory.
    public override void OnClosePressed()
    {
        EventManager.Invoke(GameEvent.OnNurtureSproutClaim, Shown?.InventoryTransactionResponse);
        base.OnClosePressed();
    }

    public override void Clear()
    {
        base.Clear();
        userProfileGroup.Clear();
        rewardPanelGroup.Clear();
    }
}
