using System.Globalization;
using Kinloft.Common.Objectives;
using Kinloft.Common.Prerequisites;
using ProtoBuf;

namespace Kinloft.Common.Quests;

[ProtoContract]
public class QuestDto
{
    [ProtoMember(1)] public string? Key { get; set; }
    [ProtoMember(2)] public List<Objective>? Objectives { get; set; }

    /// Prerequisites for the quest to become available.
    [ProtoMember(3)] public List<Prerequisite>? Triggers { get; set; }

    [ProtoMember(4)] public List<LineItemAdjustmentDto>? CommodityRewards { get; set; }
    [ProtoMember(5)] public string? Group { get; set; }
    [ProtoMember(6)] public DateTime? PublishEndDate { get; set; }

    /// Start of a recurring quest's first period.
    [ProtoMember(7)] public DateTime? EnableDate { get; set; }

    [ProtoMember(8)] public DateTime? DisableDate { get; set; }
    [ProtoMember(9)] public bool Repeatable { get; set; }
    [ProtoMember(10)] public TimeSpan? RecurrencePeriod { get; set; }
    [ProtoMember(11)] public bool IsAssignable { get; set; }
    [ProtoMember(12)] public List<QuestMilestone>? Milestones { get; set; }

    public const string SuffixDateFormat = "yyyyMMddHHmmss";

    public bool IsRepeatable => Repeatable && EnableDate is not null;
    public bool IsRecurring => IsRepeatable && RecurrencePeriod is not null;

    /// Whether the quest has to be activated explicitly, because progress only counts from then on or its triggers may not stay met.
    public bool RequiresActivation =>
        !IsRecurring && !IsAssignable
        && (Objectives?.Any(objective => objective.Tracking == TrackingBehavior.Active) == true
            || Triggers?.Any(trigger => trigger.StateType == PrerequisiteStateType.Volatile) == true);

    /// Returns the start of the quest's current period, or null if the quest isn't repeatable.
    public DateTime? GetRecurrenceDate(DateTime now)
    {
        if (!IsRepeatable) return null;
        if (RecurrencePeriod is not { } period || EnableDate > now) return EnableDate;
        return DateTime.SpecifyKind(now.GetStartOfEpochInterval(EnableDate!.Value, period), DateTimeKind.Utc);
    }

    /// Returns the suffix that distinguishes the keys of a recurring quest's periods.
    public static string GetRecurrenceSuffix(DateTime date) => date.ToString(SuffixDateFormat, CultureInfo.InvariantCulture);

    public static string MakeKeyWithSuffix(string key, string suffix) => $"{key}@{suffix}";

    public static string MakeMilestoneKeyWithSuffix(string key, string milestoneKey, string suffix) => $"{key}@{milestoneKey}@{suffix}";

    public static (string Key, string Suffix)? GetKeyAndSuffix(string key) =>
        key.Split('@', 2) is [var quest, var suffix] ? (quest, suffix) : null;

    public static (string Key, string MilestoneKey, string? Suffix)? GetKeyAndMilestoneAndSuffix(string key)
    {
        var (first, last) = (key.IndexOf('@'), key.LastIndexOf('@'));
        if (first == last) return null;
        return (key[..first], key[(first + 1)..last], last == key.Length - 1 ? null : key[(last + 1)..]);
    }
}

[ProtoContract]
public class QuestGroupDto
{
    [ProtoMember(1)] public string? Key { get; set; }
}

[ProtoContract]
public class QuestProgressDto
{
    [ProtoMember(1)] public Dictionary<string, int>? ObjectiveProgress { get; set; }
    [ProtoMember(2)] public DateTime? Expiration { get; set; }
}

public enum QuestState
{
    Inactive,
    Active,
    ReadyToClaim,
    Complete,
    MilestoneReadyToClaim,
}
