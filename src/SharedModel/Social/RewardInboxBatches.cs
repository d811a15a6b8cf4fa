using ProtoBuf;

namespace Kinloft.Common.RewardInbox;

[ProtoContract]
public class BatchClaimRewardsRequest : Request
{
    [ProtoMember(1)] public List<string>? RewardIds { get; set; }
}

[ProtoContract]
public class BatchClaimRewardsResponse
{
    [ProtoMember(1)] public List<string>? RewardIds { get; set; }
    [ProtoMember(2)] public List<GrantedRewardDto>? RewardsReceived { get; set; }
    [ProtoMember(3)] public InventoryTransactionResponse? Inventory { get; set; }
}
