namespace Hollyrest;

/// Players who would like to be friends and have no answer yet.
public class InvitesAdditiveBadge : AdditiveBadge
{
    static FriendsManager? Friends => Engine.Get<FriendsManager>();

    public override int Count => Friends?.UnrepliedPendingCount ?? 0;
    public override bool IsSeen => Friends?.IsPendingSeen != false;
}
