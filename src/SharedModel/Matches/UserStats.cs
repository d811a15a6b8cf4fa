using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class UserStats
{
    [ProtoMember(1)] public Dictionary<string, long>? Stats { get; set; }
    [ProtoMember(2)] public DateTime LastUpdated { get; set; }
    [ProtoMember(3)] public int Version { get; set; }
}

/// The counters of one day.
[ProtoContract]
public class UserDailyStats : UserStats
{
    [ProtoMember(101)] public DateTime Date { get; set; } = ConvertToPst(DateTime.UtcNow).Date;

    public bool Valid => IsValid(DateTime.UtcNow);

    public bool IsValid(DateTime utc) => Date == ConvertToPst(utc).Date;

    /// Pacific Standard Time, without daylight saving.
    public static DateTime ConvertToPst(DateTime utc) => utc.AddHours(-8);
}

[ProtoContract]
public class StatsResponse
{
    [ProtoMember(1)] public List<UserBehaviorDto> Behaviors { get; set; } = [];
    [ProtoMember(2)] public Dictionary<string, string>? StatsStrings { get; set; }

    public Dictionary<string, object?> Stats { get; set; } = [];
}

[ProtoContract]
public class UsersStatsResponse
{
    [ProtoMember(1)] public Dictionary<int, StatsResponse>? StatsResponsesPerUser { get; set; }
}

[ProtoContract]
public class XpResponse
{
    [ProtoMember(1)] public Dictionary<int, int>? XpByUser { get; set; }
    [ProtoMember(2)] public Dictionary<int, int>? LevelByUser { get; set; }
}
