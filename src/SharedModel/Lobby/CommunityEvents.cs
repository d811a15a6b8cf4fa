using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class CommunityEventsListModel
{
    [ProtoMember(1)] public List<CommunityEventModel>? Events { get; set; }
}

/// An event in which all players collect a currency for a common goal, and each player for a personal one.
[ProtoContract]
public class CommunityEventModel
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public DateTime StartDate { get; set; }
    [ProtoMember(4)] public DateTime EndDate { get; set; }

    /// The currency of the event.
    [ProtoMember(5)] public string? CommodityKey { get; set; }

    [ProtoMember(6)] public int PlayerEventCurrency { get; set; }
    [ProtoMember(7)] public int CommunityEventCurrency { get; set; }
    [ProtoMember(8)] public PersonalGoalModel? PersonalGoalConfig { get; set; }
    [ProtoMember(9)] public CommunityGoalModel? CommunityGoalConfig { get; set; }
    [ProtoMember(10)] public PropertyGroupApiModel? PropertyGroup { get; set; }
}

[ProtoContract]
public class PersonalGoalModel
{
    [ProtoMember(1)] public string? Title { get; set; }
    [ProtoMember(2)] public int ThresholdCount { get; set; }
    [ProtoMember(3)] public int ThresholdBaseQuantity { get; set; }
    [ProtoMember(4)] public int ThresholdIncreaseQuantity { get; set; }
    [ProtoMember(5)] public List<RewardModel>? ThresholdRewards { get; set; }
}

[ProtoContract]
public class CommunityGoalModel
{
    [ProtoMember(1)] public string? Title { get; set; }
    [ProtoMember(2)] public List<CommunityTierModel>? Tiers { get; set; }
    [ProtoMember(3)] public List<RewardModel>? CompletionRewards { get; set; }
}

[ProtoContract]
public class CommunityTierModel
{
    [ProtoMember(1)] public int EventCurrencyQuantity { get; set; }
    [ProtoMember(2)] public string? Title { get; set; }
    [ProtoMember(3)] public string? ImageUrl { get; set; }
    [ProtoMember(4)] public double DonationAmount { get; set; }
    [ProtoMember(5)] public List<RewardModel>? Rewards { get; set; }
}

[ProtoContract]
public class CommunityEventRewardInfoModel
{
    [ProtoMember(1)] public string? CommunityEventKey { get; set; }
    [ProtoMember(2)] public string? CommodityKey { get; set; }
    [ProtoMember(3)] public string? CategoryKey { get; set; }
    [ProtoMember(4)] public decimal Quantity { get; set; }
}

[ProtoContract]
public class PropertyGroupApiModel
{
    [ProtoMember(1)] public int GroupId { get; set; }
    [ProtoMember(2)] public string? PropertiesJson { get; set; }

    public Dictionary<string, object?>? Properties { get; set; }
}
