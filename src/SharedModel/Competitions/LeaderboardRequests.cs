using ProtoBuf;

namespace Kinloft.Common;

/// Asks for one page of a leaderboard.
[ProtoContract]
public class SimpleLeaderboardRequest
{
    [ProtoMember(1)] public int? AroundUser { get; set; }
    [ProtoMember(2)] public long? Start { get; set; }
    [ProtoMember(3)] public int? PageSize { get; set; }
    [ProtoMember(4)] public bool IncludePlayers { get; set; }
    [ProtoMember(5)] public bool IncludeData { get; set; }
}

/// Asks for one page of the leaderboard of clubs.
[ProtoContract]
public class SimpleClubLeaderboardRequest
{
    [ProtoMember(1)] public string? AroundClub { get; set; }
    [ProtoMember(2)] public long? Start { get; set; }
    [ProtoMember(3)] public int? PageSize { get; set; }
    [ProtoMember(4)] public bool IncludeClubs { get; set; }
    [ProtoMember(5)] public bool IncludeData { get; set; }
    [ProtoMember(6)] public bool IncludeClubMembers { get; set; } = true;
}

[ProtoContract]
public class LeaderboardRequestBase : Request
{
    [ProtoMember(1)] public string? LeaderboardId { get; set; }
    [ProtoMember(2)] public int? SessionTokenUserId { get; set; }
    [ProtoMember(3)] public LeaderboardLoadBehavior InitialLoad { get; set; }
    [ProtoMember(4)] public int? LeadersPage { get; set; }
    [ProtoMember(5)] public int? AroundUser { get; set; }
    [ProtoMember(6)] public long? Start { get; set; }
    [ProtoMember(7)] public long? End { get; set; }
    [ProtoMember(8)] public int? PageSize { get; set; }

    public SimpleLeaderboardRequest ToSimpleRequest() => new()
    {
        AroundUser = AroundUser,
        Start = Start,
        PageSize = PageSize ?? (int?)(End - Start),
        IncludePlayers = true,
    };
}

[ProtoContract]
public class LeaderboardRequest : LeaderboardRequestBase
{
    [ProtoMember(101)] public string? TournamentId { get; set; }
}

[ProtoContract]
public class TaggedLeaderboardRequest : LeaderboardRequest
{
    [ProtoMember(201)] public List<string>? Tags { get; set; }
}

[ProtoContract]
public class PallionsLeaderboardRequest
{
    [ProtoMember(1)] public string? LeaderboardId { get; set; }
    [ProtoMember(2)] public int? UserId { get; set; }
    [ProtoMember(3)] public int? SessionTokenUserId { get; set; }
    [ProtoMember(4)] public string? TournamentId { get; set; }
}

[ProtoContract]
public class TaggedPallionsLeaderboardRequest : PallionsLeaderboardRequest
{
    [ProtoMember(101)] public List<string>? Tags { get; set; }
}

/// Rows that a leaderboard loads first.
public enum LeaderboardLoadBehavior
{
    None,
    Top,
    TopAndAroundMe,
}
