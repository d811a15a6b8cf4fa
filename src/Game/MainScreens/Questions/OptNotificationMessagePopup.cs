using System.Globalization;

namespace Hollyrest;

/// Asks whether the game may call when something has grown. The device puts its own question afterwards.
public class OptNotificationMessagePopup : Panel
{
    readonly Label detailsLabel = null!, acceptLabel = null!;

    OptNotificationData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        detailsLabel.Text = this.data.Details;
        acceptLabel.Text = !this.data.GiveRewards ? StringConstants.Notifications.NotificationPopupAccept : SafeSet.Format(
            StringConstants.Notifications.NotificationPopupAcceptWithReward,
            "diamondIcon", GameConstants.Icons.diamond, "amount", GameConstants.Configs.NotifOptInDiamondRewardAmount.ToString(CultureInfo.InvariantCulture));
    }

    /// Whoever asked tells how the device's question was answered.
    public void OnAcceptPressed() => Answer(data?.OnAccept);

    public void OnCancelPressed()
    {
        Answer(data?.OnCancel);
        EventManager.Invoke(NUFEvent.OptInNotificationRejected);
    }

    public override void OnClosePressed() => OnCancelPressed();

    void Answer(Action? answer)
    {
        base.OnClosePressed();
        data?.OnClose?.Invoke();
        answer?.Invoke();
    }
}
