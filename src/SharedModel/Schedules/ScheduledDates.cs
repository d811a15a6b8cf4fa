using ProtoBuf;

namespace Kinloft.Common.ScheduledEvents;

/// A time during which something is active. Only the subtype is serialised, not the dates.
[ProtoContract]
[ProtoInclude(100000 + ScheduledDateTypes.Unknown, typeof(UnknownScheduledDate))]
[ProtoInclude(100000 + ScheduledDateTypes.Fixed, typeof(FixedScheduledDate))]
[ProtoInclude(100000 + ScheduledDateTypes.Periodic, typeof(PeriodicScheduledDate))]
public abstract class ScheduledDate
{
    public DateTime? StartDate { get; set; }
    public DateTime? EndDate { get; set; }

    /// Returns the active period that contains the date, or else the nearest one. Null means that the period has no start or end.
    public abstract (DateTime? Start, DateTime? End) GetActiveDates(DateTime date);

    public virtual bool IsActive(DateTime date)
    {
        var (start, end) = GetActiveDates(date);
        return !(date < start) && !(date >= end);
    }
}

public static class ScheduledDateTypes
{
    public const int Unknown = 0;
    public const int Fixed = 1;
    public const int Periodic = 2;
}

/// A kind that this version doesn't know: it is always on.
[ProtoContract]
public class UnknownScheduledDate : ScheduledDate
{
    public override (DateTime? Start, DateTime? End) GetActiveDates(DateTime date) => default;
}

[ProtoContract]
public class FixedScheduledDate : ScheduledDate
{
    public override (DateTime? Start, DateTime? End) GetActiveDates(DateTime date) => (StartDate, EndDate);
}

[ProtoContract]
public abstract class RecurringScheduledDate : ScheduledDate
{
    /// Hides the nullable property, because a recurring date always has a start.
    public new DateTime StartDate { get => base.StartDate!.Value; set => base.StartDate = value; }

    public abstract (DateTime Start, DateTime? End) GetActiveDatesBefore(DateTime date);
}

/// Consecutive periods of equal length. EndDate cuts the last one short.
[ProtoContract]
public class PeriodicScheduledDate : RecurringScheduledDate
{
    public TimeSpan Period { get; set; }

    public override (DateTime? Start, DateTime? End) GetActiveDates(DateTime date) => Recurrence(date);

    public override (DateTime Start, DateTime? End) GetActiveDatesBefore(DateTime date) => Recurrence(date - Period);

    /// Returns the start of the period that contains the date, or of the first or last period for dates outside the schedule.
    public DateTime GetRecurrenceStartDate(DateTime date)
    {
        if (date >= EndDate) date = EndDate.Value.AddTicks(-1);
        return date <= StartDate ? StartDate : date.GetStartOfEpochInterval(StartDate, Period);
    }

    public DateTime? GetRecurrenceEndDate(DateTime startDate)
    {
        var end = startDate + Period;
        return EndDate < end ? EndDate : end;
    }

    (DateTime, DateTime?) Recurrence(DateTime date)
    {
        var start = GetRecurrenceStartDate(date);
        return (start, GetRecurrenceEndDate(start));
    }
}

public static class ScheduledDateExtensions
{
    /// Returns the first entry that is active or still to come, or else the last one. The entries have to be in chronological order.
    public static ScheduledDate? GetCurrentScheduledDate(this IEnumerable<ScheduledDate>? dates, DateTime now)
    {
        ScheduledDate? last = null;
        foreach (var date in dates ?? [])
        {
            last = date;
            if (date.IsActive(now) || date.GetActiveDates(now).Start > now) break;
        }
        return last;
    }
}
