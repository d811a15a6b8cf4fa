namespace Hollyrest;

/// Says once what friends are good for.
public class FriendsWelcomePopup : Panel
{
    readonly List<Label> benefits = [];

    public override void SetData(object? data)
    {
        base.SetData(data);
        foreach (var (label, text) in benefits.Zip(StringConstants.Friends.FriendBenefits)) label.Text = text;
        EventManager.Invoke(AnalyticsEvent.OnFriendsWelcomePopupOpen);
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(NUFEvent.OnFriendsWelcomePopupClosed);
    }
}
