using ProtoBuf;

namespace Kinloft.Common.TournamentSeasons;

[ProtoContract]
public class TournamentSeasonsResponse
{
    [ProtoMember(1)] public List<TournamentSeasonDto>? ActiveSeasons { get; set; }
}

/// A season of tournaments with a common ranking.
[ProtoContract]
public class TournamentSeasonDto
{
    [ProtoMember(1)] public TournamentSeasonInfoDto? Season { get; set; }
    [ProtoMember(2)] public TournamentSeasonPlayerDto? Player { get; set; }
    [ProtoMember(3)] public TournamentSeasonCommunityDto? Community { get; set; }
}

[ProtoContract]
public class TournamentSeasonInfoDto
{
    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2)] public string? Subtitle { get; set; }
    [ProtoMember(3)] public string? SeasonKey { get; set; }
    [ProtoMember(4)] public DateTime StartDate { get; set; }
    [ProtoMember(5)] public DateTime EndDate { get; set; }
    [ProtoMember(6)] public string? TrackedCommodityKey { get; set; }
    [ProtoMember(7)] public List<RankRewardModel>? RankRewards { get; set; }
}

[ProtoContract]
public class TournamentSeasonPlayerDto
{
    [ProtoMember(1)] public int TotalEntries { get; set; }
    [ProtoMember(2)] public int TotalRewards { get; set; }
    [ProtoMember(3)] public double AverageScore { get; set; }
    [ProtoMember(4)] public long Rank { get; set; }
}

[ProtoContract]
public class TournamentSeasonCommunityDto
{
    [ProtoMember(1)] public int TotalMatchesPlayed { get; set; }
}
