using System.ComponentModel;
using ProtoBuf;

namespace Kinloft.Common;

/// One page of a leaderboard.
[ProtoContract]
public class SimpleLeaderboardResponse<T> where T : UserInfo, new()
{
    [ProtoMember(1)] public List<LeaderboardEntry<T>>? Leaderboard { get; set; }

    /// Rows of the whole leaderboard, not only of this page.
    [ProtoMember(2)] public long TotalCount { get; set; }
}

/// One row of a leaderboard. There are so many that their zeros don't travel, as they do in every other message.
[ProtoContract]
public class LeaderboardEntry<T> where T : UserInfo, new()
{
    [ProtoMember(1), DefaultValue(0)] public int UserId { get; set; }
    [ProtoMember(2), DefaultValue(0L)] public long Rank { get; set; }
    [ProtoMember(3)] public long? DisplayRank { get; set; }
    [ProtoMember(4), DefaultValue(0L)] public long Score { get; set; }
    [ProtoMember(5)] public T? Player { get; set; }
    [ProtoMember(6)] public string? Data { get; set; }
    [ProtoMember(7), DefaultValue(0L)] public long Index { get; set; }
}

[ProtoContract]
public class LeaderboardResponse<T> where T : UserInfo, new()
{
    [ProtoMember(1)] public List<LeaderboardEntry<T>>? Leaderboard { get; set; }
    [ProtoMember(2)] public long TotalEntries { get; set; }
}

/// The leaderboard of those whom the player plays with, and whom to invite to it.
[ProtoContract]
public class PallionsLeaderboardResponse<T> where T : UserInfo, new()
{
    [ProtoMember(1)] public List<LeaderboardEntry<T>>? Leaderboard { get; set; }
    [ProtoMember(2)] public List<PlayerEntry>? InviteList { get; set; }
    [ProtoMember(3)] public List<string>? Messages { get; set; }
}
