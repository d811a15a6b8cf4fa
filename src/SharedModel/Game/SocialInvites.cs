using Kinloft.Common;
using Kinloft.Common.SocialInvites;
using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Inventory;
using Verrow.Common.LoginRewards;

namespace Verrow.Common.SocialInvites;

[ProtoContract]
public class GetSocialInvitesStatusResponse
{
    [ProtoMember(1)] public RewardTrackProgressDto? Progress { get; set; }
}

[ProtoContract]
public class ClaimSocialInviteRequest : Request
{
    [ProtoMember(1)] public int RewardIndex { get; set; }
}

[ProtoContract]
public class ClaimSocialInviteRewardResponse
{
    [ProtoMember(1)] public RewardTrackProgressDto? Progress { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? InventoryStatus { get; set; }
}

[ProtoContract, ServerEventData]
public class SocialInvitesTrackProgressEvent
{
    [ProtoMember(1)] public RewardTrackProgressDto? Progress { get; set; }
}

[ProtoContract]
public class VerrowSocialInviteLinkRequest : Request
{
    [ProtoMember(1)] public string? SocialApp { get; set; }
    [ProtoMember(2)] public string? InteractionContext { get; set; }

    /// A value of SocialInviteRewardContexts.
    [ProtoMember(3)] public string? RewardContext { get; set; }

    [ProtoMember(4)] public string? RewardId { get; set; }
}

[ProtoContract]
public class VerrowSocialInviteLinkResponse : SocialInviteResponse
{
    [ProtoMember(104)] public string? LinkId { get; set; }
}

/// Tells the server which invite link brought the player here.
[ProtoContract]
public class StartInviteFlowRequest : Request
{
    [ProtoMember(1)] public int InviterUserId { get; set; }

    /// The app that the link was shared through.
    [ProtoMember(2)] public string? Channel { get; set; }

    [ProtoMember(3)] public string? RewardContext { get; set; }
    [ProtoMember(4)] public string? RewardId { get; set; }
    [ProtoMember(5)] public string? LinkId { get; set; }
}

/// The invitation that brought the player into the game: who sent it, and for what purpose.
[ProtoContract]
public class GetWelcomeStatusResponse
{
    [ProtoMember(1)] public string? Context { get; set; }
    [ProtoMember(2)] public ProfileDto? SenderProfile { get; set; }
    [ProtoMember(3)] public string? ContextId { get; set; }
}

[ProtoContract]
public class DebugSetSocialInviteProgressRequest : Request
{
    [ProtoMember(1)] public int Progress { get; set; }
}
