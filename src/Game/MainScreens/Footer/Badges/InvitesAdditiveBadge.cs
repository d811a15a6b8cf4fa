namespace Hollyrest;

/// Counts friend requests that the player hasn't answered.
public class InvitesAdditiveBadge : AdditiveBadge
{
    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    public override int Count => Friends?.UnrepliedPendingCount ?? 0;
    public override bool IsSeen => Friends?.IsPendingSeen != false;
}
