namespace Kinloft.Common.Enums;

public enum ClubTypes
{
    Public,
    Private,
}

public enum ClubMembershipRoles
{
    Member,
    CoLeader,
    Leader,
    Assistant,
}

public enum ClubMembershipUpdates
{
    None,
    Promote,
    Demote,
    Remove,
    Join,
    Leave,
}

public enum ClubRequestStatuses
{
    PendingApproval,
    Approved,
    Denied,
}

[Flags]
public enum ClubPerkFlags
{
    None = 0,
    Persistent = 1,
    Commodity = 2,
}
