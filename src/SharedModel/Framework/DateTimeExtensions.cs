using System.Globalization;

namespace Kinloft.Common;

public static class DateTimeExtensions
{
    static readonly (long Limit, string Text)[] elapsedTexts =
    [
        (60, "{0} seconds ago"),
        (120, "a minute ago"),
        (2700, "{0} minutes ago"),
        (7200, "an hour ago"),
        (86400, "{0} hours ago"),
        (172800, "Yesterday"),
        (2592000, "{0} days ago"),
        (31536000, "{0} months ago"),
        (long.MaxValue, "{0} years ago"),
    ];

    static readonly (long Limit, string Text)[] remainingTexts =
    [
        (1, "now"),
        (60, "in {0} seconds"),
        (120, "in one minute"),
        (2700, "in {0} minutes"),
        (7200, "in one hour"),
        (86400, "in {0} hours"),
        (172800, "Tomorrow"),
        (2592000, "in {0} days"),
        (31536000, "in {0} months"),
        (long.MaxValue, "in {0} years"),
    ];

    public static bool IsFuture(this DateTime datetime) => datetime.ToUniversalTime() > DateTime.UtcNow;
    public static bool IsPast(this DateTime datetime) => datetime.ToUniversalTime() < DateTime.UtcNow;
    public static bool IsNow(this DateTime datetime) => datetime.ToUniversalTime() == DateTime.UtcNow;

    /// Within a second, unless another span is given.
    public static bool IsNear(this DateTime datetime, DateTime other, TimeSpan? ts = null) => (datetime - other).Duration() <= (ts ?? TimeSpan.FromSeconds(1));
    public static bool IsNear(this TimeSpan timeSpan, TimeSpan other, TimeSpan delta) => other - delta < timeSpan && timeSpan < other + delta;

    /// The end is exclusive.
    public static bool Between(this DateTime time, DateTime startTime, DateTime endTime) => startTime <= time && time < endTime;

    public static DateTime ToUnspecifiedTimeZone(this DateTime dateTime) => DateTime.SpecifyKind(dateTime, DateTimeKind.Unspecified);

    public static TimeSpan TimeSinceStartOfDay(this DateTime now) => now.TimeOfDay;

    /// Rounds down.
    public static DateTime RoundToMilliseconds(this DateTime dt) => dt.Truncate(TimeSpan.FromMilliseconds(1));
    public static bool AreMillisecondsEqual(this DateTime thisOne, DateTime comparedTo) => thisOne.RoundToMilliseconds() == comparedTo.RoundToMilliseconds();

    /// Unix time in whole seconds; 0 for dates before 1970.
    public static long Epoch(this DateTime date) => SinceEpoch(date).Ticks / TimeSpan.TicksPerSecond;

    /// Unix time in whole milliseconds; 0 for dates before 1970.
    public static long EpochMs(this DateTime date) => SinceEpoch(date).Ticks / TimeSpan.TicksPerMillisecond;

    /// Unix time in seconds with their fraction, negative for dates before 1970. The date isn't converted to UTC.
    public static double ToEpochSeconds(this DateTime value) => (value - DateTime.UnixEpoch).TotalSeconds;

    public static DateTime ToDateTime(this long epoch) => DateTime.UnixEpoch.AddSeconds(epoch);

    public static DateTime UtcToPst(this DateTime utc) => TimeZoneInfo.ConvertTime(utc, GetPacificTimeZone());

    public static DateTime PstToUtc(this DateTime pst) =>
        pst.Kind == DateTimeKind.Utc ? pst : TimeZoneInfo.ConvertTimeToUtc(pst, GetPacificTimeZone());

    /// Rounds down to a whole multiple of the span.
    public static DateTime Truncate(this DateTime date, TimeSpan span) =>
        span == TimeSpan.Zero ? date : date.AddTicks(-(date.Ticks % span.Ticks));

    /// Rounds down to a whole multiple of the span, counted from midnight of the same day.
    public static DateTime AlignWithMidnight(this DateTime date, TimeSpan span) =>
        span == TimeSpan.Zero ? date : date.Date + date.TimeOfDay.Ticks / span.Ticks * span;

    /// The next time at which the given hour of the day begins. 24 means midnight.
    public static DateTime NextTimeAtHour(this DateTime time, int hour) => time.Date.AddDays(time.Hour >= hour ? 1 : 0).AddHours(hour);

    /// How many whole periods have passed since the start; -1 before it.
    public static long GetInterval(this DateTime now, DateTime startDate, TimeSpan period) =>
        startDate > now ? -1 : period == TimeSpan.Zero ? 0 : (now - startDate).Ticks / period.Ticks;

    public static DateTime GetStartOfEpochInterval(this DateTime now, DateTime epoch, TimeSpan period) =>
        epoch.AddTicks(period.Ticks * now.GetInterval(epoch, period));

    public static string PrettyDaysAgo(this DateTime date) => (DateTime.UtcNow - date).TotalDays switch
    {
        < 1 => "less than 1 day",
        < 2 => "1 day",
        < 14 and var days => $"{(int)days} days",
        var days => $"{(int)(days / 7)} weeks",
    };

    public static string HumanTimeDifference(this DateTime now, DateTime then) =>
        then > now ? now.HumanTimeRemaining(then) : now.HumanTimeElapsed(then);

    public static string HumanTimeElapsed(this DateTime start, DateTime date) => Describe(start - date, elapsedTexts);

    public static string HumanTimeRemaining(this DateTime start, DateTime date) => Describe(date - start, remainingTexts);

    /// The US Pacific time zone, or the local one on machines without time zone data.
    public static TimeZoneInfo GetPacificTimeZone()
    {
        foreach (string name in (string[])[CommonConstants.Pst, "America/Los_Angeles", "US/Pacific", "PST8PDT"])
            if (TimeZoneInfo.TryFindSystemTimeZoneById(name, out var zone)) return zone;
        return TimeZoneInfo.Local;
    }

    static TimeSpan SinceEpoch(DateTime date)
    {
        var elapsed = date.ToUniversalTime() - DateTime.UnixEpoch;
        return elapsed > TimeSpan.Zero ? elapsed : TimeSpan.Zero;
    }

    static string Describe(TimeSpan span, (long Limit, string Text)[] texts)
    {
        var text = texts.First(row => (long)span.TotalSeconds < row.Limit).Text;
        return string.Format(CultureInfo.InvariantCulture, text, LargestUnit(span));
    }

    static int LargestUnit(TimeSpan span) => span switch
    {
        { Days: >= 365 } => span.Days / 365,
        { Days: >= 30 } => span.Days / 30,
        { Days: >= 1 } => span.Days,
        { Hours: >= 1 } => span.Hours,
        { Minutes: >= 1 } => span.Minutes,
        _ => Math.Max(span.Seconds, 0),
    };
}
