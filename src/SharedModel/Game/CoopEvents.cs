using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Inventory;
using Verrow.Common.LoginRewards;

namespace Verrow.Common.CoopEvent;

public enum CoopInviteReply
{
    Unknown,
    Accept,
    Decline,
}

/// Reason why a player is listed as a possible partner.
public enum CoopTeamUserType
{
    Unknown,
    Friend,
    ClubMember,
    Suggested,

    /// They have invited the player.
    Pending,
}

public enum CoopTeamUserStatus
{
    Unknown,
    Pending,
    Accepted,
    Declined,
    Unavailable,
}

/// Origin of a partnership. The member names are sent as text, so they can't be renamed.
public enum PartnershipSources
{
    unknown,
    friends,
    suggested,
    club,
    invite_new_user,
    invite_existing_user,
}

/// Place in the game from which an invitation was sent. Invitations contain the same two values as a map.
public class AnalyticsSource
{
    public static IReadOnlyList<string> ValidKeys { get; } = [nameof(source), nameof(placement)];

    public string? source { get; set; }
    public string? placement { get; set; }
}

/// The player's progress in the current co-op event.
[ProtoContract]
public class CoopProgressDto
{
    [ProtoMember(1)] public string? Id { get; set; }

    /// One team for each partner, by slot. A free slot before the last team has a team without members.
    [ProtoMember(2)] public List<CoopTeamDto>? Teams { get; set; }

    [ProtoMember(3)] public bool IsGrandPrizeClaimed { get; set; }
    [ProtoMember(4)] public bool IsGrandPrizeClaimable { get; set; }
}

[ProtoContract]
public class CoopTeamDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public List<CoopUserDto>? Members { get; set; }
}

[ProtoContract]
public class CoopUserDto
{
    [ProtoMember(1)] public ProfileDto? Profile { get; set; }

    /// Points of the whole team, and the number of tiers whose rewards the player has claimed.
    [ProtoMember(2)] public RewardTrackProgressDto? Progress { get; set; }

    [ProtoMember(3)] public int IndividualProgress { get; set; }
}

[ProtoContract]
public class CoopTeamClaimRequest : Request
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? TeamId { get; set; }
}

[ProtoContract]
public class CoopTeamClaimResponse
{
    [ProtoMember(1)] public CoopTeamDto? TeamProgress { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? InventoryStatus { get; set; }
}

/// Claims the grand prize.
[ProtoContract]
public class CoopEventClaimRequest : Request
{
    [ProtoMember(1)] public string? Id { get; set; }

    /// Whether the server should accept the claim during the grace period after the event.
    [ProtoMember(2)] public bool AllowGracePeriod { get; set; } = true;
}

[ProtoContract]
public class CoopEventClaimResponse
{
    [ProtoMember(1)] public CoopProgressDto? Progress { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? InventoryStatus { get; set; }
}

[ProtoContract]
public class CoopEventProgressRequest : Request
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? TeamId { get; set; }
    [ProtoMember(3)] public int Amount { get; set; }
}

[ProtoContract]
public class CoopEventEndStatus
{
    [ProtoMember(1)] public int LatestEndedEvent { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? InventoryStatus { get; set; }
    [ProtoMember(3)] public bool EventEnded { get; set; }
}

[ProtoContract]
public class CoopInviteUsersResponse
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public List<CoopInviteUserDto>? Users { get; set; }
}

[ProtoContract]
public class CoopInviteUserDto
{
    [ProtoMember(1)] public ProfileDto? Profile { get; set; }
    [ProtoMember(2)] public DateTime LastLoginTime { get; set; }
    [ProtoMember(3)] public string? Description { get; set; }
    [ProtoMember(4)] public CoopTeamUserType Type { get; set; }
    [ProtoMember(5)] public CoopTeamUserStatus Status { get; set; }
    [ProtoMember(6)] public Dictionary<string, string>? Source { get; set; }

    /// Localisation key of the line under the name.
    [ProtoMember(7)] public string? DescriptionKey { get; set; }

    /// Values for the placeholders in that line.
    [ProtoMember(8)] public Dictionary<string, string>? DynamicContent { get; set; }

    public int UserId { get; set; }
}

/// Invites a partner, or answers an invitation.
[ProtoContract]
public class CoopEventInviteRequest : Request
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public int InvitedUserId { get; set; }
    [ProtoMember(3)] public int InviterUserId { get; set; }

    /// Answer to an invitation; Unknown in a request that sends one.
    [ProtoMember(4)] public CoopInviteReply InviteReply { get; set; }

    [ProtoMember(5)] public bool IsExistingUserFromSocialInvite { get; set; }
    [ProtoMember(6)] public Dictionary<string, string>? Source { get; set; }
}

/// A partner has added progress.
[ProtoContract, ServerEventData]
public class CoopProgressEvent
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public string? TeamId { get; set; }
    [ProtoMember(3)] public int Amount { get; set; }

    /// Sum of everything that the partner has added, so that a client which already knows of this progress doesn't count it twice. 0 if unknown.
    [ProtoMember(4)] public int Total { get; set; }
}

[ProtoContract, ServerEventData]
public class CoopInviteRequestEvent
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public int SenderUserId { get; set; }
    [ProtoMember(3)] public Dictionary<string, string>? Source { get; set; }
}

[ProtoContract, ServerEventData]
public class CoopInviteAcceptEvent
{
    [ProtoMember(1)] public int AcceptedUserId { get; set; }
    [ProtoMember(2)] public Dictionary<string, string>? Source { get; set; }
}

[ProtoContract]
public class CoopEventProgressDebugRequest : Request
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? TeamId { get; set; }
    [ProtoMember(3)] public int Amount { get; set; }
    [ProtoMember(4)] public bool ResetRewards { get; set; }
    [ProtoMember(5)] public bool DropTeam { get; set; }
}

[ProtoContract]
public class CoopTeamDebugRequest : Request
{
    [ProtoMember(1)] public string? TeamId { get; set; }
}

[ProtoContract]
public class DebugActiveCoopEventResponse
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public List<double>? Targets { get; set; }
}
