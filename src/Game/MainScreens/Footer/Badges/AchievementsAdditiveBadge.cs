namespace Hollyrest;

/// Badge of the footer's leaderboards tab: friend requests and gifts added up.
public class AchievementsAdditiveBadge : AdditiveBadge
{
    protected InvitesAdditiveBadge Invites { get; } = new();
    protected GiftingAdditiveBadge Gifts { get; } = new();

    public override int Count => Invites.Count + Gifts.Count;
    public override bool IsSeen => Invites.IsSeen && Gifts.IsSeen;
    public override int SeenCount => Gifts.SeenCount;
}
