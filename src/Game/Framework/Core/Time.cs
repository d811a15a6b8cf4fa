using System.Globalization;
using Kinloft.Common;

namespace Tollmere;

/// The game's clock in Unix seconds: the device's clock, corrected by the server's. Constant within a frame.
public static class Time
{
    public const long Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    static long unixTimestamp, timestampFrame;

    public static readonly DateTime EpochTime = DateTime.UnixEpoch;

    /// Clock offsets in seconds: set by a developer, server clock minus device clock, and the server's own shift for tests.
    public static long Offset { get; set; }
    public static long ServerOffset { get; set; }
    public static long ServerOverrideOffset { get; set; }
    public static long TotalOffset => Offset + ServerOffset + ServerOverrideOffset;

    /// While this is false, Check always returns false.
    public static bool Enabled { get; set; }

    public static long Now => IsDirty || timestampFrame != Loop.Frame ? SetUnixTimestamp() : unixTimestamp;

    /// Makes Now read the clock again within the same frame.
    internal static bool IsDirty { get; set; } = true;
    public static void SetDirty() => IsDirty = true;

    public static long SetUnixTimestamp()
    {
        (IsDirty, timestampFrame) = (false, Loop.Frame);
        return unixTimestamp = ToLong(Loop.UtcNow) + TotalOffset;
    }

    public static DateTime DateTimeNow => ToDateTime(Now);
    public static DateTime DateTimeToday => DateTimeNow.Date;

    public static DateTime ToDateTime(long seconds) => ToUtcTime(seconds).ToLocalTime();
    public static DateTime ToUtcTime(long seconds) => EpochTime.AddSeconds(seconds);

    public static long ToLong(DateTime time) =>
        ((time.Kind == DateTimeKind.Local ? time.ToUniversalTime() : time).Ticks - EpochTime.Ticks) / TimeSpan.TicksPerSecond;

    public static TimeSpan ToTimeSpan(long seconds) => TimeSpan.FromSeconds(seconds);

    public static string ToAnalyticsString(long seconds) => ToUtcTime(seconds).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
    public static string ToFormattedString(DateTime time) => time.ToString("yyyy-M-d HH:mm:ss", CultureInfo.InvariantCulture);

    public static (string Start, string End) ToFormattedStringPair(long start, long end) =>
        (ToFormattedString(ToDateTime(start)), ToFormattedString(ToDateTime(end)));

    /// The next time at which the local clock shows the given hour.
    public static DateTime ToNextHourDateTime(int hour)
    {
        var next = DateTimeToday.AddHours(hour);
        return next < DateTimeNow ? next.AddDays(1) : next;
    }

    public static long GetHowManySecondsFromNow(DateTime time) => ToLong(time) - Now;
    public static int GetHowManyDaysFromNow(DateTime time) => (int)(GetHowManySecondsFromNow(time) / Day);
    public static bool IsLessThan24HoursRemaining(long end) => end - Now < Day;

    /// Whether now lies between the two; 0 leaves a side open.
    public static bool Check(long start, long end) => Enabled && (start == 0 || start < Now) && (end == 0 || end > Now);

    /// For the developers' overlay: red when behind, green when ahead.
    public static string FormatOffet(long seconds)
    {
        string text = ToTimeSpan(seconds).ToString("c");
        return seconds switch
        {
            0 => text,
            < 0 => $"<color=#ff0000ff>{text}</color>",
            > 0 => $"<color=#00ff00ff>+ {text}</color>",
        };
    }

    /// The US Pacific time zone, in which the server states when the limit of rewarded videos is reset.
    public static TimeZoneInfo GetPacificTimeZone() => DateTimeExtensions.GetPacificTimeZone();

    public static DateTime ConvertPSTtoUTC(DateTime resetTime, TimeZoneInfo zone)
    {
        var there = new DateTimeOffset(resetTime, zone.GetUtcOffset(resetTime));
        Output.Info($"pstDateTimeOffset: {there}");
        Output.Info($"utcDateTime: {there.UtcDateTime}");
        return there.UtcDateTime;
    }
}
