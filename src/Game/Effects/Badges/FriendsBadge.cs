using static Hollyrest.GameConstants;

namespace Hollyrest;

/// How many would like to be friends with the player and wait for his answer.
public class FriendsBadge : TabBadge
{
    public override void OnCreate() => this.Listen(GameEvent.OnUnreadChanged, SetDirty);

    public override void Refresh()
    {
        base.Refresh();
        var friends = FriendsManager.CanUseLeaderboard ? Engine.Get<FriendsManager>() : null;
        Show(friends?.UnrepliedPendingCount ?? 0, friends?.IsPendingSeen == false ? Colors.NotificationRed : Colors.Azure);
    }
}
