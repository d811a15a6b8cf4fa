using static Hollyrest.GameConstants;

namespace Hollyrest;

/// What waits among friends: players who would like to be some, gifts and the wheel. Without any of it, gifts that the player could give.
public class FriendsBadge : TabBadge
{
    public override void OnCreate()
    {
        foreach (var news in (GameEvent[])[GameEvent.OnUnreadChanged, GameEvent.OnGiftingStateUpdated, GameEvent.OnInventoryChanged]) this.Listen(news, SetDirty);
    }

    public override void Refresh()
    {
        base.Refresh();
        var friends = FriendsManager.CanUseLeaderboard ? Engine.Get<FriendsManager>() : null;
        var gifts = Engine.Get<GiftingManager>();
        int waiting = (friends?.UnrepliedPendingCount ?? 0) + (gifts?.CommunityFooterBadgeCount ?? 0);
        bool isNew = friends?.IsPendingSeen == false || gifts is { CommunityFooterBadgeCount: > 0 } and ({ IsSeen: false } or { CanOpenWheelScreen: true });
        Show(waiting > 0 ? waiting : gifts?.BlueNotifThresholdCount ?? 0, isNew ? Colors.NotificationRed : Colors.Azure);
    }
}
