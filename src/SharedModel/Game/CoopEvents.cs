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

/// Why a player stands in the list of possible partners.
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

/// Where a partnership began. The names travel as text, as they stand.
public enum PartnershipSources
{
    unknown,
    friends,
    suggested,
    club,
    invite_new_user,
    invite_existing_user,
}

/// Where an invitation was made. Invitations carry the same two values as a map.
public class AnalyticsSource
{
    public static IReadOnlyList<string> ValidKeys { get; } = [nameof(source), nameof(placement)];

    public string? source { get; set; }
    public string? placement { get; set; }
}

/// Where the player stands in the current event.
[ProtoContract]
public class CoopProgressDto
{
    [ProtoMember(1)] public string? Id { get; set; }

    /// One for each partner.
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

    /// The whole team's points, and the tiers that this member has claimed.
    [ProtoMember(2)] public RewardTrackProgressDto? Progress { get; set; }

    /// What this member has added.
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

    /// Accepts a claim shortly after the event's end.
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

    /// The localized line under the name.
    [ProtoMember(7)] public string? DescriptionKey { get; set; }

    /// What that line's placeholders stand for.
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

    /// Unknown while inviting.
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

    /// With everything that they had added before, for whoever knows of this already. 0 where nobody says.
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
