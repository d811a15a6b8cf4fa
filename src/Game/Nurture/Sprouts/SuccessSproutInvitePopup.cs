using static Hollyrest.StringConstants;

namespace Hollyrest;

/// A friend has planted the player's sprout: here is what it brings.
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

    /// The water is the player's already: he finds it in his purse, whichever way he leaves.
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
