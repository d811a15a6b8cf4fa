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
