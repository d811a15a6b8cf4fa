using ProtoBuf;

namespace Kinloft.Common.SocialInvites;

[ProtoContract]
public class SocialInviteLinkRequest : Request
{
    [ProtoMember(1)] public string? SocialApp { get; set; }
    [ProtoMember(2)] public string? InteractionContext { get; set; }
    [ProtoMember(3)] public bool UseRedirectUrl { get; set; }
}

/// A link that the player can share, and what to write beside it.
[ProtoContract]
public class SocialInviteResponse
{
    [ProtoMember(1)] public string? InviteUrl { get; set; }
    [ProtoMember(2)] public string? Message { get; set; }
    [ProtoMember(3)] public string? MessageSubject { get; set; }
}

[ProtoContract]
public class SocialInvitesResponse
{
    [ProtoMember(1)] public SocialInvitesCampaignDto? ActiveCampaign { get; set; }
}

[ProtoContract]
public class SocialInvitesCampaignDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public DateTime? StartTime { get; set; }
    [ProtoMember(3)] public DateTime? EndTime { get; set; }
    [ProtoMember(4)] public List<LineItemAdjustmentDto> InviteSentRewards { get; set; } = [];
    [ProtoMember(5)] public List<LineItemAdjustmentDto> InviteAcceptedSenderRewards { get; set; } = [];
    [ProtoMember(6)] public List<LineItemAdjustmentDto> InviteAcceptedReceiverRewards { get; set; } = [];
}

[ProtoContract]
public class SocialInvitesLimitedTimeRewardResponse
{
    [ProtoMember(1)] public LineItemAdjustmentDto? Reward { get; set; }
    [ProtoMember(2)] public DateTime? EndTime { get; set; }
    [ProtoMember(3)] public bool IsFeatureActive { get; set; }

    public bool HasTimeLimitedReward => Reward is not null;
}
