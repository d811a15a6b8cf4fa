using ProtoBuf;

namespace Kinloft.Common;

/// An active tournament with the data of one player.
[ProtoContract]
public class TournamentDto
{
    [ProtoMember(1)] public TournamentHeaderDto? TournamentMetadata { get; set; }
    [ProtoMember(2)] public string? LeaderboardId { get; set; }
    [ProtoMember(3)] public List<TournamentRankStandingDto>? Standings { get; set; }
    [ProtoMember(4)] public ActiveTournamentPlayerDto? PlayerData { get; set; }

    /// Leaderboard of only those players whom the player plays with.
    [ProtoMember(5)] public string? PallionsLeaderboardId { get; set; }
}

[ProtoContract]
public class TournamentHeaderDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? Description { get; set; }
    [ProtoMember(4)] public DateTime Start { get; set; }
    [ProtoMember(5)] public DateTime? End { get; set; }
    [ProtoMember(6)] public DateTime? LastEntry { get; set; }
    [ProtoMember(7)] public TournamentType Type { get; set; }

    /// Prices of the first, second and further entries. The last price applies to all entries after it.
    [ProtoMember(8)] public List<TournamentCommodity>? EntryCost { get; set; }

    [ProtoMember(9)] public TournamentStatus Status { get; set; }
    [ProtoMember(10)] public string? IconUrl { get; set; }
    [ProtoMember(11)] public Dictionary<string, string>? Metadata { get; set; }
    [ProtoMember(12)] public int SortOrder { get; set; }
    [ProtoMember(13)] public bool DynamicallySharded { get; set; }
    [ProtoMember(14)] public string? GameModeKey { get; set; }

    public TournamentCommodity GetCurrentEntryCost(int numPaidEntries) => EntryCost![Math.Min(numPaidEntries, EntryCost.Count - 1)];
}

/// Rewards for all players up to a rank.
[ProtoContract]
public class TournamentRankStandingDto
{
    [ProtoMember(1)] public List<TournamentCommodity>? Rewards { get; set; }
    [ProtoMember(2)] public LeaderboardRankMethod RankMethod { get; set; }
    [ProtoMember(3)] public int RankThreshold { get; set; }
    [ProtoMember(4)] public long RankScore { get; set; }
}

[ProtoContract]
public class ActiveTournamentPlayerDto
{
    [ProtoMember(1)] public int NumEntries { get; set; }
    [ProtoMember(2)] public bool HasFreeEntry { get; set; }
    [ProtoMember(3)] public long? HighScore { get; set; }
    [ProtoMember(4)] public bool CanUseIncentivizedVideo { get; set; }
    [ProtoMember(5)] public int NumPaidEntries { get; set; }
}

[ProtoContract]
public class TournamentHistoryDto
{
    [ProtoMember(1)] public TournamentHeaderDto? TournamentMetadata { get; set; }
    [ProtoMember(2)] public FinishedTournamentPlayerDto? TournamentPlayer { get; set; }
}

[ProtoContract]
public class FinishedTournamentPlayerDto
{
    [ProtoMember(1)] public long? Rank { get; set; }
    [ProtoMember(2)] public long? Score { get; set; }
    [ProtoMember(3)] public List<TournamentCommodity>? PrizesWon { get; set; }
    [ProtoMember(4)] public string? PrizesWonRewardInboxId { get; set; }
}

[ProtoContract]
public class TournamentCommodity : ICommodityDecimalReward
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public string? CategoryKey { get; set; }
    [ProtoMember(3)] public decimal Quantity { get; set; }
    [ProtoMember(4)] public CommodityItemType ItemType { get; set; }
    [ProtoMember(6)] public bool IsHidden { get; set; }
}

public interface ICommodityDecimalReward
{
    string? Key { get; set; }
    decimal Quantity { get; set; }
}

public enum TournamentStatus
{
    Unknown,
    Pending,
    Active,
    Deactivated,
    Ended,
    Archived,
}

public enum TournamentType
{
    Unknown,
    Daily,
    Weekly,
    Monthly,
    Leveled,
    Premium,
}
