using System.Globalization;

namespace Hollyrest;

/// Asks the player to turn notifications on, or off in the settings. On a phone, the system's own permission dialog may follow.
public class OptNotificationMessagePopup : Panel
{
    readonly Label titleLabel = null!, detailsLabel = null!, acceptLabel = null!;

    OptNotificationData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        (titleLabel.Text, detailsLabel.Text) = (this.data.Title ?? StringConstants.Notifications.TurnOnNotifications, this.data.Details);
        acceptLabel.Text = !this.data.GiveRewards ? StringConstants.Notifications.NotificationPopupAccept : SafeSet.Format(
            StringConstants.Notifications.NotificationPopupAcceptWithReward,
            "diamondIcon", GameConstants.Icons.diamond, "amount", GameConstants.Configs.NotifOptInDiamondRewardAmount.ToString(CultureInfo.InvariantCulture));
    }

    /// The answer arrives through OnChanged, because a phone may show its own permission dialog first.
    public void OnAcceptPressed()
    {
        if (Engine.Get<PushNotificationManager>() is { } notifications)
        {
            bool isRewarded = data?.GiveRewards == true;
            notifications.OnChanged = isAllowed =>
            {
                notifications.OnChanged = null;
                OnAnswered(notifications, isAllowed, isRewarded);
            };
        }
        Answer(data?.OnAccept);
    }

    static void OnAnswered(PushNotificationManager notifications, bool isAllowed, bool isRewarded)
    {
        EventManager.Invoke(isAllowed ? NUFEvent.OptInNotificationAccepted : NUFEvent.OptInNotificationRejected);
        if (isAllowed && !(isRewarded && notifications.TryShowReward())) EventManager.Invoke(NUFEvent.IncentiveRewardsPopupClosed);
    }

    public void OnCancelPressed()
    {
        Answer(data?.OnCancel);
        EventManager.Invoke(NUFEvent.OptInNotificationRejected);
    }

    /// Closing the popup counts neither as a yes nor as a no.
    public override void OnClosePressed() => Answer(null);

    void Answer(Action? answer)
    {
        base.OnClosePressed();
        data?.OnClose?.Invoke();
        answer?.Invoke();
    }
}
