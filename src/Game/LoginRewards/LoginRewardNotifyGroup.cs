using System.Numerics;

namespace Hollyrest;

/// Shows the time until the next gift, with a button that offers a notification.
public class LoginRewardNotifyGroup : Layout
{
    const float Rise = 160, EdgeMargin = 8, RoomForButton = 348;
    const double RiseSeconds = 1;

    readonly Label timeLeftTillNextGift = null!;
    readonly Button notifyButton = null!;

    UserLoginRewardData? daily;
    Vector2 positionOn;

    /// False while a gift is being claimed, since the time of the next one isn't known yet, and for players who get notifications.
    bool IsVisible => daily is { IsClaimable: false, SecondsTillNextGift: > 0 } && !NUFManager.IsNUFFlowActive && !PushNotificationManager.IsNotifEnabled;

    public override void OnCreate() => positionOn = Rectangle.AnchoredPosition;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref daily);
        Rectangle.AnchoredPosition = positionOn;
        Show();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        Show();
    }

    void Show()
    {
        timeLeftTillNextGift.SetActive(IsVisible);
        notifyButton.SetActive(IsVisible && Engine.Get<PushNotificationManager>() is { CanAsk: true });
        bool isAlone = !notifyButton.Object.ActiveSelf;
        timeLeftTillNextGift.Align = isAlone ? Alignment.Center : Alignment.Left;
        timeLeftTillNextGift.Rectangle.OffsetMax = timeLeftTillNextGift.Rectangle.OffsetMax with { X = isAlone ? -EdgeMargin : -RoomForButton };
        if (daily is not null) timeLeftTillNextGift.Text = GetText(daily.NextRewardTimeSpan);
    }

    static string GetText(TimeSpan left) => left < TimeSpan.FromHours(1)
        ? string.Format(StringConstants.LoginRewards.NextGiftIn, Math.Max(0, left.Minutes), StringConstants.Time.MinutesShort)
        : string.Format(StringConstants.LoginRewards.NextGiftIn, (int)left.TotalHours, StringConstants.Time.HoursShort);

    /// Updates the group and slides it in from below.
    public Sequence AnimateUp(UserLoginRewardData? daily) =>
        new Sequence()
            .Insert(0, () =>
            {
                SetData(daily);
                Rectangle.AnchoredPosition = positionOn - new Vector2(0, Rise);
            })
            .Insert(0.01, this.SlideToY(positionOn.Y, RiseSeconds).Ease(Ease.OutQuad));

    public void OnNotifyPressed() => Engine.Get<PushNotificationManager>()?.ShowLoginRewardsOptInPopup();
}
