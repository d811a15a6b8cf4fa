namespace Hollyrest;

/// Under the list of friends: the way to more of them, and to those who wait for an answer.
public class CommunityFooterLayout : Layout
{
    readonly Badge badge = null!;
    readonly Icon envelope = null!;

    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnUnreadChanged, SetDirty);
        badge.SetActive(false);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Friends is not { } friends) return;
        envelope.Kind = friends.UnseenPendingCount > 0 ? "Email" : "EmailOpen";
        badge.Set(friends.UnrepliedPendingCount, hideAtZero: true);
        badge.SetActive(friends.UnrepliedPendingCount > 0);
        badge.SetColor(friends.IsPendingSeen ? Styles.Get<Color>("quiet") : GameConstants.Colors.NotificationRed);
    }

    public void OnSearchPressed() => FriendsManager.OpenSearchPopup(true);
    public void OnRequestsPressed() => Friends?.OpenPendingRequestsPopup();
}
