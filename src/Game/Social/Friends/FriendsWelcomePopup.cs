namespace Hollyrest;

/// Says once what friends are good for.
public class FriendsWelcomePopup : Panel
{
    /// Over the drawn one, where the content has it.
    readonly ImageLoader image = null!;
    readonly List<Label> benefits = [];

    public override void SetData(object? data)
    {
        base.SetData(data);
        image.SetData(GlobalData.GameData?.Assets.Find(GameConstants.Images.FriendsWelcomeId)?.Path);
        foreach (var (label, text) in benefits.Zip(StringConstants.Friends.FriendBenefits)) label.Text = text;
        EventManager.Invoke(AnalyticsEvent.OnFriendsWelcomePopupOpen);
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(NUFEvent.OnFriendsWelcomePopupClosed);
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
