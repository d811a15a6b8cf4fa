using ProtoBuf;

namespace Kinloft.Common.Modules.SitAndGo;

[ProtoContract]
public class SitAndGoTierScheduleDto
{
    [ProtoMember(1)] public int Id { get; set; }
    [ProtoMember(2)] public int TierId { get; set; }
    [ProtoMember(3)] public DateTime StartDate { get; set; }

    /// Null for a schedule without an end.
    [ProtoMember(4)] public DateTime? EndDate { get; set; }

    [ProtoMember(5)] public bool IsRepeatable { get; set; }
    [ProtoMember(6)] public RepeatInterval RepeatInterval { get; set; }
}

public enum RepeatInterval
{
    Unknown,
    Daily,
    Weekly,
}

/// Condition that ends a room.
public enum SitAndGoFinalizeStrategy
{
    Unknown,
    MaxPlayersReached,
    DurationReached,
}

/// Calculates when a tier is open, for maxDuration minutes from each start. A tier without schedules is always open.
public static class SitAndGoExtensions
{
    public static bool IsScheduledActive(this List<SitAndGoTierScheduleDto>? schedules, int maxDuration, DateTime when) =>
        schedules.IsNullOrEmpty() || schedules.ScheduledStart(maxDuration, when) is not null;

    /// Start of the current run, from the first schedule that has one. Null if no schedule has a run at that time.
    public static DateTime? ScheduledStart(this List<SitAndGoTierScheduleDto>? schedules, int maxDuration, DateTime when) =>
        (from schedule in schedules ?? []
         where schedule.StartDate <= when && !HasEnded(schedule, when)
         let start = StartOfRun(schedule, when)
         where when < start.AddMinutes(maxDuration)
         select (DateTime?)start).FirstOrDefault();

    public static DateTime? NextScheduledStart(this List<SitAndGoTierScheduleDto>? schedules, DateTime when) =>
        (from schedule in schedules ?? []
         let next = schedule.StartDate > when ? schedule.StartDate : StartOfRun(schedule, when) + Period(schedule)
         where next > when && !HasEnded(schedule, next)
         select (DateTime?)next).Min();

    static bool HasEnded(SitAndGoTierScheduleDto schedule, DateTime when) => schedule.EndDate <= when;

    static DateTime StartOfRun(SitAndGoTierScheduleDto schedule, DateTime when) =>
        when.GetStartOfEpochInterval(schedule.StartDate, Period(schedule));

    static TimeSpan Period(SitAndGoTierScheduleDto schedule) => schedule switch
    {
        { IsRepeatable: true, RepeatInterval: RepeatInterval.Daily } => TimeSpan.FromDays(1),
        { IsRepeatable: true, RepeatInterval: RepeatInterval.Weekly } => TimeSpan.FromDays(7),
        _ => TimeSpan.Zero,
    };
}
