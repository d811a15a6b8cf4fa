namespace Hollyrest;

/// Says once what friends are good for.
public class FriendsWelcomePopup : Panel
{
    readonly List<Label> benefits = [];

    /// From which on each of them is there.
    static int[] Levels => [0, GameConstants.Configs.Gifting.RequiredLevel, GameConstants.Configs.Friends.BorrowingBorrowLevel, 0];

    public override void SetData(object? data)
    {
        base.SetData(data);
        foreach (var (label, text, level) in benefits.Zip(StringConstants.Friends.FriendBenefits, Levels))
            label.Text = GlobalData.Level >= level ? text : $"{text} ({InSentence(string.Format(StringConstants.Friends.FriendsUnlockAt, level))})";
        EventManager.Invoke(AnalyticsEvent.OnFriendsWelcomePopupOpen);
    }

    static string InSentence(string words) => char.ToLower(words[0], TextFormat.GetCurrentCulture()) + words[1..];

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(NUFEvent.OnFriendsWelcomePopupClosed);
    }
}
