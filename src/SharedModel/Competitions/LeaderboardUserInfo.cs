using ProtoBuf;

namespace Kinloft.Common;

/// One page of a leaderboard, with the players' profiles.
[ProtoContract]
public class LeaderboardUserInfoResponse
{
    public LeaderboardUserInfoResponse() { }

    public LeaderboardUserInfoResponse(LeaderboardResponse<UserInfo> page)
    {
        Leaderboard = page.Leaderboard!.ConvertAll(entry => new LeaderboardUserInfoEntry(entry));
        TotalEntries = page.TotalEntries;
    }

    [ProtoMember(1)] public List<LeaderboardUserInfoEntry>? Leaderboard { get; set; }
    [ProtoMember(2)] public long TotalEntries { get; set; }
}

[ProtoContract]
public class LeaderboardUserInfoEntry
{
    public LeaderboardUserInfoEntry() { }

    public LeaderboardUserInfoEntry(LeaderboardEntry<UserInfo> entry)
    {
        UserId = entry.UserId;
        Rank = entry.Rank;
        DisplayRank = entry.DisplayRank;
        Score = entry.Score;
        Player = entry.Player;
        Index = entry.Index;
    }

    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public long Rank { get; set; }
    [ProtoMember(3)] public long? DisplayRank { get; set; }
    [ProtoMember(4)] public long Score { get; set; }
    [ProtoMember(5)] public UserInfo? Player { get; set; }
    [ProtoMember(6)] public long Index { get; set; }
}

/// Leaderboard of the people whom the player plays with, and a list of people to invite.
[ProtoContract]
public class PallionsLeaderboardUserInfoResponse
{
    public PallionsLeaderboardUserInfoResponse() { }

    public PallionsLeaderboardUserInfoResponse(PallionsLeaderboardResponse<UserInfo> page)
    {
        Leaderboard = page.Leaderboard!.ConvertAll(entry => new LeaderboardUserInfoEntry(entry));
        InviteList = page.InviteList;
    }

    [ProtoMember(1)] public List<LeaderboardUserInfoEntry>? Leaderboard { get; set; }
    [ProtoMember(2)] public List<PlayerEntry>? InviteList { get; set; }
    [ProtoMember(3)] public List<string>? Messages { get; set; }
}

[ProtoContract]
public class PlayerEntry
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public bool Invited { get; set; }
    [ProtoMember(3)] public UserInfo? Player { get; set; }
}
