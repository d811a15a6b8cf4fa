using ProtoBuf;

namespace Kinloft.Common;

/// One page of a leaderboard, without the players' profiles.
[ProtoContract]
public class RawLeaderboardResponse
{
    [ProtoMember(1)] public List<RawLeaderboardEntryDto>? Leaderboard { get; set; }
    [ProtoMember(2)] public long TotalCount { get; set; }
}

[ProtoContract]
public class RawLeaderboardEntryDto
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public long Rank { get; set; }
    [ProtoMember(3)] public long Score { get; set; }
    [ProtoMember(4)] public long Index { get; set; }
}

[ProtoContract]
public class TaggedScoreUpdateRequest : Request
{
    [ProtoMember(1)] public List<string>? Tags { get; set; }
    [ProtoMember(2)] public long Score { get; set; }
    [ProtoMember(3)] public int? SessionTokenUserId { get; set; }
}
