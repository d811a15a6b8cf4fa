using Kinloft.Common.Modules.ConfigEditor.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Objectives;

/// A goal that counts up to a value.
[ProtoContract]
[ProtoInclude(100000 + ObjectiveTypes.Unknown, typeof(UnknownObjective))]
[ProtoInclude(100000 + ObjectiveTypes.Commodity, typeof(CommodityObjective))]
[ProtoInclude(100000 + ObjectiveTypes.ActiveCommodity, typeof(ActiveCommodityObjective))]
[ProtoInclude(100000 + ObjectiveTypes.QuestGroupCompleted, typeof(QuestGroupCompletedObjective))]
[ProtoInclude(100000 + ObjectiveTypes.ActiveMatchAny, typeof(ActiveAnyMatchingObjective))]
public abstract class Objective
{
    [ProtoMember(1)] public int RequiredValue { get; set; }
    [ProtoMember(2)] public string? Id { get; set; }

    [AutoGenIgnored]
    public abstract TrackingBehavior Tracking { get; }
}

public enum TrackingBehavior
{
    /// Earlier progress counts as well, for example items that the player already owns.
    Passive,

    /// Only progress after the start counts.
    Active,
}

public static class ObjectiveTypes
{
    public const int Unknown = 0;
    public const int Commodity = 1;
    public const int ActiveCommodity = 2;
    public const int QuestGroupCompleted = 3;
    public const int ActiveMatchAny = 4;
}

/// A kind that this version doesn't know.
[ProtoContract]
public class UnknownObjective : Objective
{
    public override TrackingBehavior Tracking => TrackingBehavior.Passive;
}

[ProtoContract]
[AutoGenSummary("Have commodity {CommodityKey} x{RequiredValue} in inventory")]
public class CommodityObjective : Objective
{
    [ProtoMember(101), CommodityKey] public string? CommodityKey { get; set; }

    public override TrackingBehavior Tracking => TrackingBehavior.Passive;
}

[ProtoContract]
[AutoGenSummary("Acquire commodity {CommodityKey} x{RequiredValue} after starting this quest")]
public class ActiveCommodityObjective : Objective
{
    [ProtoMember(101), CommodityKey] public string? CommodityKey { get; set; }

    public override TrackingBehavior Tracking => TrackingBehavior.Active;
}

[ProtoContract]
[AutoGenSummary("Complete quest group '{Group}'")]
public class QuestGroupCompletedObjective : Objective
{
    public QuestGroupCompletedObjective() => RequiredValue = 1;

    [ProtoMember(101)] public string? Group { get; set; }

    public override TrackingBehavior Tracking => TrackingBehavior.Passive;
}

[ProtoContract]
[AutoGenSummary("Perform any contained objective to earn points toward total of {RequiredValue} points, after starting this quest")]
public class ActiveAnyMatchingObjective : Objective
{
    [ProtoMember(101)] public List<Objective>? Objectives { get; set; }

    public override TrackingBehavior Tracking => TrackingBehavior.Active;
}

/// A change that an event makes to the stored progress of an objective.
public class ObjectiveStateChange
{
    public string? StateKey { get; set; }
    public string? Value { get; set; }
    public StateChangeType ChangeType { get; set; }
}

public enum StateChangeType
{
    Set = 1,
    Add = 2,
}

/// Objectives that are serialised one by one, so that the others can still be read if one has an unknown type.
[ProtoContract]
public class ObjectivesDto
{
    [ProtoMember(1)] public List<byte[]>? SerializedObjectives { get; set; }

    public List<Objective>? Objectives
    {
        get => field ??= SerializedObjectives?.ConvertAll(Read);
        set;
    }

    static Objective Read(byte[] serialized)
    {
        try { return CommonServiceFactory.GetService<ISerializer>().Deserialize<Objective>(serialized) ?? new UnknownObjective(); }
        catch (Exception) { return new UnknownObjective(); }
    }
}
