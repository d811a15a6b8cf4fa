using ProtoBuf;

namespace Kinloft.Common.Modules.Clubs;

[ProtoContract]
public class ClubConfigsDto
{
    [ProtoMember(1)] public int MaxMemberCapacity { get; set; }
    [ProtoMember(2)] public int SearchSetSize { get; set; }
    [ProtoMember(3)] public int MaxCoLeaders { get; set; }

    /// Currency of CreationCost and PremiumImageCost.
    [ProtoMember(4)] public string? CostCurrency { get; set; }

    [ProtoMember(5)] public int CreationCost { get; set; }
    [ProtoMember(6)] public int PremiumImageCost { get; set; }
    [ProtoMember(7)] public int MaximumLevel { get; set; }
    [ProtoMember(8)] public string? DefaultImage { get; set; }
    [ProtoMember(9)] public int ActivityPercent { get; set; }
    [ProtoMember(10)] public int ActivityDays { get; set; }
    [ProtoMember(11)] public int JoinRandomRetries { get; set; }
    [ProtoMember(12)] public int FindUnassignedBotRetries { get; set; }
    [ProtoMember(13)] public int BotDemotionInterval { get; set; }
    [ProtoMember(14)] public int ReserveFreeSlots { get; set; }

    /// Minimum price of a store purchase that rewards the whole club.
    [ProtoMember(15)] public int StorePurchaseTeamBonusMinPrice { get; set; }

    [ProtoMember(16)] public Dictionary<string, int>? StorePurchaseTeamBonusRewards { get; set; }
    [ProtoMember(17)] public int MembersOnlineThresholdMinutes { get; set; }
    [ProtoMember(18)] public bool NamesShouldBeUnique { get; set; }
    [ProtoMember(19)] public int RequestExpirationDays { get; set; }
}
