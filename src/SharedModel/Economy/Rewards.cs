using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class RewardModel : ICommodityReward
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public string? CategoryKey { get; set; }
    [ProtoMember(3)] public long Quantity { get; set; }
    [ProtoMember(5)] public CommodityItemType ItemType { get; set; }
    [ProtoMember(6)] public Dictionary<string, string>? Metadata { get; set; }
}

/// A reward with the instances that granting it created.
[ProtoContract]
public class GrantedRewardDto : RewardModel
{
    [ProtoMember(101)] public List<string>? CommodityInstanceIds { get; set; }
}

/// Rewards for every player up to a certain rank.
[ProtoContract]
public class RankRewardModel
{
    [ProtoMember(1)] public List<RewardModel>? Rewards { get; set; }
    [ProtoMember(2)] public int RankThreshold { get; set; }
    [ProtoMember(3)] public LeaderboardRankMethod RankMethod { get; set; }
    [ProtoMember(4)] public string? Title { get; set; }
}

public enum LeaderboardRankMethod
{
    Fixed,
    Percentage,
}

[ProtoContract]
public class IncentiveModel
{
    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public string? CategoryKey { get; set; }
    [ProtoMember(3)] public long Quantity { get; set; }
}

[ProtoContract]
public class ClaimRewardResponse
{
    [ProtoMember(1)] public string? RewardId { get; set; }
    [ProtoMember(2)] public List<GrantedRewardDto>? RewardsReceived { get; set; }
    [ProtoMember(3)] public InventoryTransactionResponse? Inventory { get; set; }
}
