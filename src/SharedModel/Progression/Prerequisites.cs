using Kinloft.Common.Modules.ConfigEditor.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Prerequisites;

/// A condition on the player that the server attaches to content.
[ProtoContract]
[ProtoInclude(100000 + PrerequisiteTypes.Unknown, typeof(UnknownPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.QuestCompleted, typeof(QuestCompletedPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.CommodityOwned, typeof(CommodityOwnedPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.QuestGroupCompleted, typeof(QuestGroupCompletedPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.RandomInterval, typeof(RandomIntervalPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.PlayerLevel, typeof(PlayerLevelPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.PlayerInClub, typeof(InClubPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.PlayerNotInClub, typeof(NotInClubPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.PlayerNotConnectedToFacebook, typeof(NotConnectedToFacebookPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.PlayerNeverConnectedToFacebook, typeof(NeverConnectedToFacebookPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.PlayerNeverChangedName, typeof(NeverChangedNamePrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.Or, typeof(OrPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.And, typeof(AndPrerequisite))]
[ProtoInclude(100000 + PrerequisiteTypes.QuestObjectivesCompleted, typeof(QuestObjectivesCompletedPrerequisite))]
public abstract class Prerequisite
{
    [ProtoMember(1)] public string? Id { get; set; }

    [AutoGenIgnored]
    public abstract PrerequisiteStateType StateType { get; }

    /// Key that is the same for all prerequisites with the same condition, or null if there is none.
    [AutoGenIgnored]
    public abstract string? GlobalId { get; }
}

public enum PrerequisiteStateType
{
    /// A prerequisite that stays met once it has been met.
    Incremental,

    /// A prerequisite that can become unmet again.
    Volatile,
}

public static class PrerequisiteTypes
{
    public const int Unknown = 0;
    public const int QuestCompleted = 1;
    public const int CommodityOwned = 2;
    public const int QuestGroupCompleted = 3;
    public const int RandomInterval = 4;
    public const int PlayerLevel = 5;
    public const int PlayerInClub = 6;
    public const int PlayerNotInClub = 7;
    public const int PlayerNotConnectedToFacebook = 8;
    public const int PlayerNeverConnectedToFacebook = 9;
    public const int PlayerNeverChangedName = 10;
    public const int Or = 11;
    public const int And = 12;
    public const int QuestObjectivesCompleted = 13;
}

/// A kind that this version doesn't know.
[ProtoContract]
public class UnknownPrerequisite : Prerequisite
{
    public override PrerequisiteStateType StateType => PrerequisiteStateType.Incremental;
    public override string GlobalId => "UNKNOWN";
}

[ProtoContract]
[AutoGenSummary("All of the nested prerequisites are met")]
public class AndPrerequisite : Prerequisite
{
    [ProtoMember(101)] public List<Prerequisite>? Prerequisites { get; set; }

    public override PrerequisiteStateType StateType => PrerequisiteStateType.Volatile;
    public override string? GlobalId => null;
}

[ProtoContract]
[AutoGenSummary("Any of the nested prerequisites are met")]
public class OrPrerequisite : Prerequisite
{
    [ProtoMember(101)] public List<Prerequisite>? Prerequisites { get; set; }

    public override PrerequisiteStateType StateType => PrerequisiteStateType.Volatile;
    public override string? GlobalId => null;
}

[ProtoContract]
[AutoGenSummary("Player owns commodity {CommodityKey} x{Quantity}")]
public class CommodityOwnedPrerequisite : Prerequisite
{
    [ProtoMember(101), CommodityKey] public string? CommodityKey { get; set; }
    [ProtoMember(102)] public long Quantity { get; set; }

    public override PrerequisiteStateType StateType => PrerequisiteStateType.Volatile;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.CommodityOwned}.{CommodityKey}.{Quantity}";
}

[ProtoContract]
[AutoGenSummary("Player has reached level {Level}")]
public class PlayerLevelPrerequisite : Prerequisite
{
    [ProtoMember(101)] public int Level { get; set; }

    public override PrerequisiteStateType StateType => PrerequisiteStateType.Incremental;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.PlayerLevel}.{Level}";
}

[ProtoContract]
[AutoGenSummary("Player has completed quest '{QuestKey}'")]
public class QuestCompletedPrerequisite : Prerequisite
{
    [ProtoMember(101), AutoConfigReference("quest", false)] public string? QuestKey { get; set; }

    public override PrerequisiteStateType StateType => PrerequisiteStateType.Incremental;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.QuestCompleted}.{QuestKey}";
}

[ProtoContract]
[AutoGenSummary("Player has completed progress on objectives for quest '{QuestKey}'")]
public class QuestObjectivesCompletedPrerequisite : Prerequisite
{
    [ProtoMember(101), AutoConfigReference("quest", false)] public string? QuestKey { get; set; }

    public override PrerequisiteStateType StateType => PrerequisiteStateType.Incremental;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.QuestObjectivesCompleted}.{QuestKey}";
}

[ProtoContract]
[AutoGenSummary("Player has completed all quests in group '{Group}'")]
public class QuestGroupCompletedPrerequisite : Prerequisite
{
    [ProtoMember(101)] public string? Group { get; set; }

    public override PrerequisiteStateType StateType => PrerequisiteStateType.Incremental;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.QuestGroupCompleted}.{Group}";
}

[ProtoContract]
[AutoGenSummary("Player is in club")]
public class InClubPrerequisite : Prerequisite
{
    public override PrerequisiteStateType StateType => PrerequisiteStateType.Volatile;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.PlayerInClub}";
}

[ProtoContract]
[AutoGenSummary("Player is not in any club")]
public class NotInClubPrerequisite : Prerequisite
{
    public override PrerequisiteStateType StateType => PrerequisiteStateType.Volatile;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.PlayerNotInClub}";
}

[ProtoContract]
[AutoGenSummary("Player is not connected to Facebook")]
public class NotConnectedToFacebookPrerequisite : Prerequisite
{
    public override PrerequisiteStateType StateType => PrerequisiteStateType.Volatile;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.PlayerNotConnectedToFacebook}";
}

[ProtoContract]
[AutoGenSummary("Player has never connected to Facebook")]
public class NeverConnectedToFacebookPrerequisite : Prerequisite
{
    public override PrerequisiteStateType StateType => PrerequisiteStateType.Volatile;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.PlayerNeverConnectedToFacebook}";
}

[ProtoContract]
[AutoGenSummary("Player has never changed name")]
public class NeverChangedNamePrerequisite : Prerequisite
{
    public override PrerequisiteStateType StateType => PrerequisiteStateType.Incremental;
    public override string GlobalId => $"ZQ.{PrerequisiteTypes.PlayerNeverChangedName}";
}
