namespace Hollyrest;

/// Store button for the daily gift. Once the gift is claimed, it shows the time until the next one.
public class StoreButtonDailyReward : StoreButton
{
    readonly Label refreshTimerLabel = null!, rewards = null!;
    readonly SceneObject refreshTimerGroup = null!;

    /// notifyMe offers a notification for the next gift. If notifications can't be offered, claimed is shown instead.
    readonly SceneObject notifyMe = null!, claimed = null!;

    readonly DailyRewardCollapseAnimation collapseAnimation = null!;

    static bool CanOfferNotifications =>
        GameConstants.Configs.Notifications.NotifDailyRewardEnable && Engine.Get<PushNotificationManager>() is { CanAsk: true };
    bool ShowNotifyMe => CanOfferNotifications && StoreItemData?.IsClaimed == true;

    public override void SetData(object? data)
    {
        base.SetData(data);
        // GetPriceString shows this label on the button, so it overrides the listing's own.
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
        if (UpdateRefreshTimer(refreshTimerGroup, refreshTimerLabel)) collapseAnimation.PlaySequence(collapse: false).OnKill(SetDirty);
    }

    public override void OnPressedHandler()
    {
        if (collapseAnimation.IsAnimating) return;
        if (ShowNotifyMe) Engine.Get<PushNotificationManager>()?.ShowSettingsOptInPopup();
        else base.OnPressedHandler();
    }
}
