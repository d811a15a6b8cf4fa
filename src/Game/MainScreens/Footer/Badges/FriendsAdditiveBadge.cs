namespace Hollyrest;

/// On the friends' own tab: the same, and once it was seen, how many friends there are.
public class FriendsAdditiveBadge : AchievementsAdditiveBadge
{
    public override int SeenCount => Engine.Get<FriendsManager>()?.FriendsCount ?? 0;
    public override Color SeenColor => Color.White;
    protected override string SeenStyle => "badgeWhite";
    public override float DistanceToLabel => 30;
}
