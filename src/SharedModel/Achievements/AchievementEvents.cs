using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class AchievementsProgressEvent
{
    [ProtoMember(1)] public Dictionary<int, int>? NewProgress { get; set; }
}

[ProtoContract]
public class AchievementsReadyToCompleteEvent
{
    [ProtoMember(1)] public List<int>? AchievementIds { get; set; }
}

[ProtoContract]
public class XpChangedEvent
{
    [ProtoMember(1)] public long CurrentXP { get; set; }
    [ProtoMember(2)] public int UserId { get; set; }
}

[ProtoContract]
public class LevelUpEvent
{
    [ProtoMember(1)] public int CurrentLevel { get; set; }
    [ProtoMember(2)] public int UserId { get; set; }
}
