using ProtoBuf;

namespace Kinloft.Common.Ads;

/// The placements that this player may watch ads at.
[ProtoContract]
public class RewardedAdsResponse
{
    [ProtoMember(1)] public List<RewardedAdsPlacementDto>? Placements { get; set; }
    [ProtoMember(2)] public Dictionary<string, int>? WatchCountsByPlacement { get; set; }
    [ProtoMember(3)] public DateTime WatchCountReset { get; set; }
}

[ProtoContract]
public class RewardedAdsPlacementDto
{
    [ProtoMember(1)] public string? PlacementName { get; set; }
    [ProtoMember(2)] public int DailyWatchLimit { get; set; }
    [ProtoMember(3)] public InventoryAdjustmentDto? Rewards { get; set; }
}

[ProtoContract]
public class RewardedAdsDirectClaimResponse
{
    [ProtoMember(1)] public InventoryTransactionResponse? InventoryTransactionResponse { get; set; }
    [ProtoMember(2)] public Dictionary<string, int>? WatchCountsByPlacement { get; set; }
    [ProtoMember(3)] public DateTime WatchCountReset { get; set; }
}

[ProtoContract]
[ServerEventData]
public class RewardedAdsGrantedEvent : IDomainEvent
{
    [ProtoMember(1)] public RewardedAdType Type { get; set; }
}

public enum RewardedAdType
{
    Unknown,
    Offerwall,
    Video,
}
