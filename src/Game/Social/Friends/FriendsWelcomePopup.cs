namespace Hollyrest;

/// Introduces friends and their benefits, once.
public class FriendsWelcomePopup : Panel
{
    /// Image from the content, if there is one. It covers the drawn scene.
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
