using Kinloft.Common.Modules.SitAndGo;
using ProtoBuf;

namespace Kinloft.Common;

/// The open tiers of sit-and-go competitions, which are played in rooms and pay out by rank.
[ProtoContract]
public class SitAndGoListModel
{
    [ProtoMember(1)] public List<SitAndGoTierModel>? ActiveTiers { get; set; }
}

[ProtoContract]
public class SitAndGoTierModel
{
    [ProtoMember(1)] public SitAndGoTierMetadataModel? TierMetadata { get; set; }
    [ProtoMember(2)] public long AverageScore { get; set; }
    [ProtoMember(3)] public int NumUserEntriesToday { get; set; }
    [ProtoMember(4)] public string? NextEntryCommodityKey { get; set; }
    [ProtoMember(5)] public long NextEntryCommodityQuantity { get; set; }
}

[ProtoContract]
public class SitAndGoTierMetadataModel
{
    [ProtoMember(1)] public int TierId { get; set; }
    [ProtoMember(2)] public string? TierName { get; set; }
    [ProtoMember(3)] public string? TierDescription { get; set; }
    [ProtoMember(4)] public string? EntryCommodityKey { get; set; }
    [ProtoMember(5)] public int EntryCommodityQuantity { get; set; }
    [ProtoMember(6)] public int NumFreeEntries { get; set; }
    [ProtoMember(7)] public int MaxPlayers { get; set; }
    [ProtoMember(8)] public int MaxDurationMinutes { get; set; }
    [ProtoMember(9)] public string? TierIconUrl { get; set; }
    [ProtoMember(10)] public List<SitAndGoRankReward>? RankRewards { get; set; }
    [ProtoMember(11)] public Dictionary<string, string>? Metadata { get; set; }
    [ProtoMember(12)] public int LastEntryMinutes { get; set; }
    [ProtoMember(13)] public SitAndGoFinalizeStrategy FinalizationStrategy { get; set; }
    [ProtoMember(14)] public List<LineItemAdjustmentDto>? RetryCosts { get; set; }
    [ProtoMember(15)] public List<SitAndGoTierScheduleDto>? Schedules { get; set; }
    [ProtoMember(16)] public int MinJackpotAmount { get; set; }

    /// Share of the entry fees that doesn't go into the jackpot.
    [ProtoMember(17)] public double HouseTake { get; set; }

    [ProtoMember(18)] public bool RvEntryEnabled { get; set; }
    [ProtoMember(19)] public int RvEntriesAmount { get; set; }
}

[ProtoContract]
public class SitAndGoRankReward
{
    [ProtoMember(1)] public List<SitAndGoReward>? Rewards { get; set; }
    [ProtoMember(2)] public int RankThreshold { get; set; }
    [ProtoMember(3)] public LeaderboardRankMethod RankMethod { get; set; }
    [ProtoMember(4)] public double JackpotShare { get; set; }
}

[ProtoContract]
public class SitAndGoRoom
{
    [ProtoMember(1)] public string? RoomId { get; set; }
    [ProtoMember(2)] public DateTime CreatedDate { get; set; }
    [ProtoMember(3)] public string? Qualifier { get; set; }
    [ProtoMember(4)] public int NumEntries { get; set; }

    // Not serialised: only the server uses these flags.
    public bool IsCheater { get; set; }
    public bool IsLegacyRoom { get; set; }
}

[ProtoContract]
public class SitAndGoPlayerEntriesModel : IVersionedResponse
{
    [ProtoMember(1)] public List<SitAndGoPlayerModel>? Entries { get; set; }
    [ProtoMember(2)] public string? Version { get; set; }
}

/// One player's participation in one room.
[ProtoContract]
public class SitAndGoPlayerModel
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public string? RoomId { get; set; }
    [ProtoMember(3)] public DateTime EntryDate { get; set; }
    [ProtoMember(4)] public SitAndGoStatus Status { get; set; }
    [ProtoMember(5)] public int? Rank { get; set; }
    [ProtoMember(6)] public int? NumEntries { get; set; }
    [ProtoMember(7)] public long Score { get; set; }
    [ProtoMember(8)] public List<SitAndGoReward>? RewardsWon { get; set; }
    [ProtoMember(9)] public SitAndGoTierMetadataModel? SitAndGoTier { get; set; }
    [ProtoMember(10)] public string? RewardsWonRewardInboxId { get; set; }
    [ProtoMember(11)] public DateTime? CompletionDate { get; set; }
    [ProtoMember(12)] public int NumPlayerEntries { get; set; }
    [ProtoMember(13)] public LineItemAdjustmentDto? RetryCost { get; set; }
    [ProtoMember(14)] public SitAndGoReward? JackpotPool { get; set; }
    [ProtoMember(15)] public LineItemAdjustmentDto? OverrideRetryCost { get; set; }

    public Dictionary<string, string>? Metadata { get; set; }

    public int StatusOrdinal { get => (int)Status; set => Status = (SitAndGoStatus)value; }
}

[ProtoContract]
public class SitAndGoReward : ICommodityReward
{
    public SitAndGoReward() { }

    public SitAndGoReward(ICommodityCredit prize)
    {
        CommodityKey = prize.CommodityKey;
        Quantity = prize.Quantity;
        CategoryKey = CommodityCategoryKey = prize.CategoryKey;
    }

    [ProtoMember(1)] public string? CommodityKey { get; set; }
    [ProtoMember(2)] public long Quantity { get; set; }
    [ProtoMember(3)] public string? CategoryKey { get; set; }
    [ProtoMember(4)] public string? CommodityCategoryKey { get; set; }
    [ProtoMember(5)] public Dictionary<string, string>? Metadata { get; set; }
}

public enum SitAndGoStatus
{
    Playing,
    WaitingForPlayers,
    Completed,
    Hidden,
}
