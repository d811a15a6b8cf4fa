using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
[ServerEventData]
public class AchievementsProgressEvent : IDomainEvent
{
    [ProtoMember(1)] public Dictionary<int, int>? NewProgress { get; set; }
}

[ProtoContract]
[ServerEventData]
public class AchievementsReadyToCompleteEvent : IDomainEvent
{
    [ProtoMember(1)] public List<int>? AchievementIds { get; set; }
}

[ProtoContract]
[ServerEventData]
public class XpChangedEvent : IDomainEvent
{
    [ProtoMember(1)] public long CurrentXP { get; set; }
    [ProtoMember(2)] public int UserId { get; set; }
}

[ProtoContract]
[ServerEventData]
public class LevelUpEvent : IDomainEvent
{
    [ProtoMember(1)] public int CurrentLevel { get; set; }
    [ProtoMember(2)] public int UserId { get; set; }
}
