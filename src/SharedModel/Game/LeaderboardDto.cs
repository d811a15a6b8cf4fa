using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common.Dtos;

[ProtoContract]
public class AllLeaderboardsDto
{
    [ProtoMember(1)] public List<LeaderboardDto>? Leaderboards { get; set; }
}

[ProtoContract]
public class LeaderboardDto
{
    /// A value of ConstLeaderboardTypes.
    [ProtoMember(1)] public string? Type { get; set; }

    [ProtoMember(2)] public SimpleLeaderboardResponse<UserInfo>? Leaderboard { get; set; }
}
