using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Formats durations, countdowns and dates. Timestamps are unix seconds.
public static partial class TextFormat
{
    const int Minute = (int)Time.Minute, Hour = (int)Time.Hour, Day = (int)Time.Day;

    public static long GetRemainingSeconds(long timestamp) => timestamp - Time.Now;

    static TimeSpan Until(long timestamp) => Time.ToTimeSpan(GetRemainingSeconds(timestamp));

    // ---- remaining time ----

    /// Returns the time left, such as 2 days, 1 d 5 h, 5 h 12 m or 12 m 30 s. Once it is over, returns ended, or "Closed" by default.
    public static string ToRemainingTime(TimeSpan span, string? ended = null)
    {
        string days = ToLowerNoun(StringConstants.Time.DaysShort), hours = ToLowerNoun(StringConstants.Time.HoursShort);
        string minutes = ToLowerNoun(StringConstants.Time.MinutesShort), seconds = ToLowerNoun(StringConstants.Time.SecondsShort);
        return (long)span.TotalSeconds switch
        {
            >= 2 * Day => $"<nobr>{span.Days}</nobr> {ToLowerNoun(StringConstants.Time.Days)}",
            >= Day => Format(span.Hours > 0 ? "TimeFormatRemainingDayHours" : "TimeFormatRemainingDays", span, days),
            >= Hour => Format(span.Minutes > 0 ? "TimeFormatRemainingHoursMins" : "TimeFormatRemainingHours", span, hours, minutes),
            >= 1 => Format("TimeFormatRemainingMinSecs", span, minutes, seconds),
            _ => ended ?? StringConstants.Closed,
        };
    }

    static string Format(string key, params object[] values) => string.Format(GetCurrentCulture(), Loc.GetFormatString(key) ?? "", values);

    public static string ToRemainingTime(long timestamp, string? ended = null) => timestamp == 0 ? "--" : ToRemainingTime(Until(timestamp), ended);

    /// Non-breaking spaces keep the time on one line when the label wraps.
    public static string ToRemainingTimeLabel(long timeStamp) => GetRemainingSeconds(timeStamp) > 0
        ? $"{StringConstants.Profile.ResultsIn} {ToRemainingTime(timeStamp).Replace(" ", Icons.nbsp)}"
        : StringConstants.Profile.ResultsSoon;

    /// Returns the state of a submitted garden, such as its score or when its results come.
    public static string ToDesignButtonTimeLabel(EntryResultData? entry) =>
        entry is not null && GlobalData.GameData?.Challenges[entry.EventId] is { } challenge ? ToDesignButtonTimeLabel(entry, challenge) : "";

    public static string ToDesignButtonTimeLabel(EntryResultData entry, ChallengeData challenge)
    {
        // Gardens of the tutorial aren't voted on. Their results come after a fixed number of hours.
        long results = NUFManager.GetHoursToResult(challenge.Id) is { } hours
            ? Time.ToLong(entry.SubmittedAt.AddHours(hours))
            : challenge.End + Configs.VoteDuration;
        return entry.RewardsClaimed ? ToStarsScore(entry.Score, hasIcon: true)
            : entry.Rewarded ? StringConstants.Profile.ResultsReady
            : GetRemainingSeconds(results) > 0 ? ToRemainingTimeLabel(results)
            : StringConstants.Profile.AwaitingResults;
    }

    /// Returns the minutes and seconds until a timestamp, such as 9:05.
    public static string ToRemainingTimeShort(long seconds)
    {
        long left = Math.Max(0, GetRemainingSeconds(seconds));
        return $"{left / Minute}:{left % Minute:D2}";
    }

    public static string ToDesignTimerPillRemainingTime(long timeStamp) => $"{Icons.time} {ToRemainingTimeShort(timeStamp)}";

    public static string GetRemainingSaleTimeString(long timeInSec) => StringConstants.SaleEnds + ToRemainingTime(timeInSec);

    /// Returns the label for the next voting reward. Without an end time, it names no time.
    public static string GetNextVotingRewardTime(DateTime? endTime) =>
        $"{StringConstants.Voting.VotingEndedPopupNextRewardsIn} {GetTimeShort(endTime is { } end ? Until(Time.ToLong(end)) : default)}";

    // ---- how long ----

    public static string GetTimeRemaining(long time) => GetTimeShort(Until(time));
    public static string GetTimeShort(long seconds) => GetTimeShort(Time.ToTimeSpan(seconds));
    public static string GetTimeShort(TimeSpan timeSpan) => GlobalData.IsDefaultLanguage ? GetTimeShortEnglish(timeSpan) : GetTimeShortNonEnglish(timeSpan);

    public static string GetTimeShortEnglish(TimeSpan timeSpan) => timeSpan.TotalSeconds switch
    {
        > 3 * Day => $"{timeSpan.Days} {ToLowerNoun(StringConstants.Time.Days)}",
        >= Day => $"{timeSpan.Days} {StringConstants.Time.DaysShort} {timeSpan.Hours} {StringConstants.Time.HoursShort}",
        >= Hour => $"{timeSpan.Hours} {StringConstants.Time.HoursShort} {timeSpan.Minutes} {StringConstants.Time.MinutesShort}",
        > 0 => $"{timeSpan.Minutes} {StringConstants.Time.MinutesShort} {timeSpan.Seconds} {StringConstants.Time.SecondsShort}",
        _ => "",
    };

    /// Returns only the largest unit, since the units are longer words than in English.
    public static string GetTimeShortNonEnglish(TimeSpan timeSpan) => timeSpan.TotalSeconds switch
    {
        >= Day => $"{timeSpan.Days} {StringConstants.Time.DaysShort}",
        >= Hour => $"{timeSpan.Hours} {StringConstants.Time.HoursShort}",
        >= Minute => $"{timeSpan.Minutes} {StringConstants.Time.MinutesShort}",
        > 0 => $"{timeSpan.Seconds} {StringConstants.Time.SecondsShort}",
        _ => "",
    };

    /// One number with its letter, as in 3d.
    public static string GetTimeReallyShort(TimeSpan timeSpan)
    {
        var (key, fallback, count) = timeSpan.TotalSeconds switch
        {
            >= Day => ("Days_Format", "{0:N0}d", timeSpan.Days),
            >= Hour => ("Hours_Format", "{0:N0}h", timeSpan.Hours),
            >= Minute => ("Minutes_Format", "{0:N0}m", timeSpan.Minutes),
            _ => ("Seconds_Format", "{0:N0}s", timeSpan.Seconds),
        };
        return string.Format(GetCurrentCulture(), Loc.GetFormatString(key, fallback)!, count);
    }

    public static string GetTimeReallyShort(long seconds) => GetTimeShort(seconds);

    // ---- dates ----

    /// The time for today and yesterday, and the date for what is older.
    public static string GetInboxTimeString(long timestamp)
    {
        var time = Time.ToDateTime(timestamp);
        string? day = (Time.DateTimeToday - time.Date).Days switch
        {
            0 => StringConstants.Today,
            1 => StringConstants.Yesterday,
            _ => null,
        };
        return day is null ? GetMessageDate(time) : $"{day}\n{GetMessageTime(time)}";
    }

    public static string GetInboxTimeString(DateTime time) => GetInboxTimeString(Time.ToLong(time));

    public static string GetMessageDate(DateTime date) => date.ToString(Loc.GetFormatString("InboxDateString", "MMM dd"), GetCurrentCulture());
    public static string GetMessageTime(DateTime date) => date.ToString(Loc.GetFormatString("InboxTimeString", "HH:mm"), GetCurrentCulture());
    public static string GetMessageDateAndTime(DateTime date) => $"{GetMessageDate(date)}, {GetMessageTime(date)}";

    /// Returns the header for the items that the nursery released on this day.
    public static string ToNurseryDate(DateTime date) => (Time.DateTimeToday - date).Days switch
    {
        0 => StringConstants.TodayReleases,
        1 => StringConstants.YesterdayReleases,
        _ => SafeSet.Format(StringConstants.Localization.DateFormat,
            "day", $"{date.Day}", "month", date.ToString("MMMM", GetCurrentCulture()), "suffix", GetDayNumberSuffix(date)),
    };

    /// Returns the ordinal suffix of a day, as in 2nd, or nothing for languages without one. French has one for the first day only.
    public static string GetDayNumberSuffix(DateTime date) => !Loc.UsesTimeSuffix() && (GlobalData.LanguageCode, date.Day) != ("fr", 1) ? "" : date.Day switch
    {
        1 or 21 or 31 => StringConstants.Time.DayNumberStSuffix,
        2 or 22 => StringConstants.Time.DayNumberNdSuffix,
        3 or 23 => StringConstants.Time.DayNumberRdSuffix,
        _ => StringConstants.Time.DayNumberThSuffix,
    };
}
