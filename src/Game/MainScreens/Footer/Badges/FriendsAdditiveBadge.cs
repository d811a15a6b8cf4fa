namespace Hollyrest;

/// Badge of the friends tab: friend requests and gifts, or the number of friends when no request is unseen and no gift waits.
public class FriendsAdditiveBadge : AchievementsAdditiveBadge
{
    public override int SeenCount => Engine.Get<FriendsManager>()?.FriendsCount ?? 0;
    public override Color SeenColor => Color.White;
    protected override string SeenStyle => "badgeWhite";
    public override float DistanceToLabel => 30;
}
