namespace Hollyrest;

/// The day's gift. Once it is taken, it tells when there is another.
public class StoreButtonDailyReward : StoreButton
{
    readonly Label refreshTimerLabel = null!, rewards = null!;
    readonly SceneObject refreshTimerGroup = null!;

    /// Offers to tell the player when there is another. Where that is settled, it says that this one is taken.
    readonly SceneObject notifyMe = null!, claimed = null!;

    readonly DailyRewardCollapseAnimation collapseAnimation = null!;

    static bool CanNotify => GameConstants.Configs.Notifications.NotifDailyRewardEnable && Engine.Get<PushNotificationManager>() is { CanAsk: true };
    bool ShowNotifyMe => CanNotify && StoreItemData?.IsClaimed == true;
    bool IsWaiting => StoreItemData is { IsClaimed: true, RefreshTime: not 0 };

    public override void SetData(object? data)
    {
        base.SetData(data);
        // Whatever its listing says.
        StoreItemData?.SaleLabel = "Claim";
        rewards.Text = TextFormat.ToLabel(Rewards);
    }

    public override void Refresh()
    {
        base.Refresh();
        collapseAnimation.Set(StoreItemData?.IsClaimed == true);
        (notifyMe.ActiveSelf, claimed.ActiveSelf) = (ShowNotifyMe, !ShowNotifyMe);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        refreshTimerGroup.SafeSetActive(IsWaiting);
        if (!IsWaiting || StoreItemData is not { } item) return;
        if (Time.Now < item.RefreshTime) refreshTimerLabel.Text = TextFormat.GetTimeRemaining(item.RefreshTime);
        else
        {
            item.PurchaseCount = 0;
            StoreUtils.UpdateRefreshTime(item);
            collapseAnimation.PlaySequence(collapse: false).OnKill(SetDirty);
        }
    }

    public override void OnPressedHandler()
    {
        if (collapseAnimation.IsAnimating) return;
        if (ShowNotifyMe) Engine.Get<PushNotificationManager>()?.ShowSettingsOptInPopup();
        else base.OnPressedHandler();
    }
}
