using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Inventory;
using Verrow.Common.LoginRewards;

namespace Verrow.Common.EndlessOffer;

/// The player's progress in an endless offer: a chain of store offers along a reward track.
[ProtoContract]
public class EndlessOfferDto
{
    [ProtoMember(1)] public int EndlessOfferId { get; set; }
    [ProtoMember(2)] public RewardTrackProgressDto? Progress { get; set; }
}

[ProtoContract]
public class EndlessOfferStatusResponse
{
    [ProtoMember(1)] public List<EndlessOfferDto>? Progress { get; set; }
}

[ProtoContract]
public class EndlessOfferClaimRequest : Request
{
    [ProtoMember(1)] public int EndlessOfferId { get; set; }
    [ProtoMember(2)] public int TrackId { get; set; }
    [ProtoMember(3)] public int RewardIndex { get; set; }
}

[ProtoContract]
public class EndlessOfferClaimResponse
{
    [ProtoMember(1)] public EndlessOfferDto? Progress { get; set; }
    [ProtoMember(2)] public VerrowInventoryResponse? InventoryStatus { get; set; }
}
