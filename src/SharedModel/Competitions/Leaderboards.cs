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

/// One row of a leaderboard. Zeros are left out when it is serialised, unlike in all other messages, because there are so many rows.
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

/// Leaderboard of the people whom the player plays with, and a list of people to invite.
[ProtoContract]
public class PallionsLeaderboardResponse<T> where T : UserInfo, new()
{
    [ProtoMember(1)] public List<LeaderboardEntry<T>>? Leaderboard { get; set; }
    [ProtoMember(2)] public List<PlayerEntry>? InviteList { get; set; }
    [ProtoMember(3)] public List<string>? Messages { get; set; }
}
