using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using ProtoBuf;

namespace Verrow.Common.Leaderboards;

[ProtoContract]
public class VerrowLeaderboardResponse
{
    [ProtoMember(1)] public SimpleLeaderboardResponse<VerrowLeaderboardUserInfo>? LeaderboardData { get; set; }
    [ProtoMember(2)] public VerrowLeaderboardExtraData? ExtraData { get; set; }

    /// The player's own row.
    [ProtoMember(3)] public LeaderboardEntry<VerrowLeaderboardUserInfo>? UserEntry { get; set; }
}

[ProtoContract]
public class VerrowLeaderboardExtraData
{
    [ProtoMember(1)] public LeaderboardsEnums.LeaderboardSeasons Season { get; set; }
}

[ProtoContract]
public class VerrowLeaderboardUserInfo : UserInfo
{
    [ProtoMember(101)] public PlayerXpDto? XpStatus { get; set; }
}
