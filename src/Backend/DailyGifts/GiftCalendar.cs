using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Verrow.Common.LoginRewards;

namespace Hollyrest.Backend.DailyGifts;

/// Stores the days on which a player has collected a gift, in the player's time zone. A week begins with its first gift, and gifts from a time when the clock
/// was ahead count for the week of their date.
/// Each gift also counts towards the big present, whatever its date.
sealed class GiftCalendar(Call call)
{
    const int DaysOfWeek = 7;

    static readonly int giftsForPresent = RewardTrack.BigPresent.Steps[0].Needed;

    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    /// Time zones: after a journey west, the day of the last gift stays the current one until it is over there, too.
    readonly DateTime today = FindLastGiftDay(call) is { } last && last > call.Today ? last : call.Today;

    /// Whether a week lasts until its seventh gift, however many days that takes. The settings decide.
    readonly bool waits = !ConfigurationRoutes.Find(call, "gifting_tree_reset_on_streak_break", true);

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS DailyGifts (
                Player INTEGER NOT NULL REFERENCES Players, Day TEXT NOT NULL, Week TEXT NOT NULL, PRIMARY KEY (Player, Day))
            """);
        data.Run($"CREATE TABLE IF NOT EXISTS BigPresents (Player INTEGER NOT NULL REFERENCES Players, Day TEXT NOT NULL, PRIMARY KEY (Player, Day))");
        if (!data.AddColumn("DailyGifts", "IsUsed INTEGER NOT NULL DEFAULT 0")) return;
        data.Run($"UPDATE DailyGifts SET IsUsed = 1 WHERE Day <= (SELECT MAX(Day) FROM BigPresents WHERE BigPresents.Player = DailyGifts.Player)");
        // The column is redundant, as weeks follow from the days.
        data.Run($"ALTER TABLE DailyGifts DROP COLUMN Week");
    }

    public int Count => data.One($"SELECT COUNT(*) FROM DailyGifts WHERE Player = {player}", static row => row.GetInt32(0));

    /// Day of the last gift. Days that haven't begun in UTC are ignored, since they may come from a clock that was ahead.
    static DateTime? FindLastGiftDay(Call call) =>
        call.Data.One($"SELECT MAX(Day) FROM DailyGifts WHERE Player = {call.PlayerId} AND Day <= {call.Now.Date}", static row => row.TimeOrNull(0));

    public bool IsTodayFetched => data.Any($"SELECT 1 FROM DailyGifts WHERE Player = {player} AND Day = {today}");

    /// Days of the current week with a gift; empty before the first one.
    List<DateTime> CurrentWeek
    {
        get
        {
            var week = new List<DateTime>();
            foreach (var day in data.All($"SELECT Day FROM DailyGifts WHERE Player = {player} AND Day <= {today} ORDER BY Day",
                static row => row.GetDateTime(0)))
            {
                if (HasEnded(day)) week.Clear();
                week.Add(day);
            }
            return HasEnded(today) ? [] : week;

            bool HasEnded(DateTime by) => week is [var begun, ..] && (waits ? week.Count == DaysOfWeek && by > week[^1] : by >= begun.AddDays(DaysOfWeek));
        }
    }

    public int GiftsThisWeek => CurrentWeek.Count;

    DateTime? Opened => data.One($"SELECT MAX(Day) FROM BigPresents WHERE Player = {player} AND Day <= {today}", static row => row.TimeOrNull(0));

    /// Number of gifts towards the big present. The count starts again on the day after that was opened.
    public int GiftsTowardsPresent => Opened == today
        ? giftsForPresent
        : Math.Min(giftsForPresent, data.One($"SELECT COUNT(*) FROM DailyGifts WHERE Player = {player} AND NOT IsUsed", static row => row.GetInt32(0)));

    public UserLoginRewardsDto Daily => new()
    {
        // Without a current week, a new one can still begin today.
        Start = call.StartOfDay(CurrentWeek.FirstOrDefault(today)),
        End = call.StartOfDay(waits
            ? today.AddDays(DaysOfWeek - GiftsThisWeek + (IsTodayFetched ? 1 : 0))
            : CurrentWeek.FirstOrDefault(today.AddDays(1)).AddDays(DaysOfWeek)),
        Progress = new() { TrackId = RewardTrack.DailyGifts.Id, Progress = GiftsThisWeek, NextReward = GiftsThisWeek },
        Claimable = !IsTodayFetched, NextRewardTime = call.StartOfDay(IsTodayFetched ? today.AddDays(1) : today),
    };

    public UserLoginRewardsDto Monthly => new()
    {
        Start = call.StartOfDay(Opened ?? today), End = call.StartOfDay(today.AddDays(1 + giftsForPresent - GiftsTowardsPresent)),
        Progress = new() { TrackId = RewardTrack.BigPresent.Id, Progress = GiftsTowardsPresent, NextReward = Opened == today ? 1 : 0 },
        Claimable = GiftsTowardsPresent >= giftsForPresent && Opened != today, NextRewardTime = call.StartOfDay(today.AddDays(1)),
    };

    public void Fetch() => Add(today);

    void Add(DateTime day, bool isUsed = false) => data.Run($"INSERT INTO DailyGifts (Player, Day, IsUsed) VALUES ({player}, {day}, {isUsed})");

    /// Opens the big present. Gifts beyond the required number count towards the next one.
    public void Open()
    {
        data.Run($"INSERT INTO BigPresents (Player, Day) VALUES ({player}, {today})");
        data.Run(
            $"""
            UPDATE DailyGifts SET IsUsed = 1 WHERE rowid IN (SELECT rowid FROM DailyGifts WHERE Player = {player} AND NOT IsUsed
            ORDER BY Day LIMIT {giftsForPresent})
            """);
    }

    // ---- for developers ----

    /// Replaces the player's gifts: so many in the current week, and so many towards the big present. The last one is dated yesterday, so that today's is left.
    public void ReplaceGifts(int inWeek, int towardsPresent)
    {
        data.Run($"DELETE FROM DailyGifts WHERE Player = {player}");
        data.Run($"DELETE FROM BigPresents WHERE Player = {player}");
        inWeek = Math.Clamp(inWeek, 0, DaysOfWeek);
        // With all seven gifts of the week, today's has to be among them, or the week would be over.
        var last = inWeek == DaysOfWeek ? today : today.AddDays(-1);
        var begun = last.AddDays(1 - inWeek);
        for (int i = 0; i < inWeek; i++) Add(begun.AddDays(i), isUsed: i >= towardsPresent);
        // Earlier gifts fill their weeks from the first day on, so that none of these weeks overlaps the current one.
        for (int i = 0; i < Math.Min(towardsPresent, giftsForPresent) - inWeek; i++) Add(begun.AddDays(i % DaysOfWeek - (1 + i / DaysOfWeek) * DaysOfWeek));
    }

    /// Moves the days of all gifts, or of all big presents, by whole days. Returns the start of the latest one in UTC.
    public DateTime Move(bool gifts, TimeSpan by)
    {
        var (latest, days) = (today, (int)by.TotalDays);
        if (gifts)
        {
            var fetched = data.All($"SELECT Day, IsUsed FROM DailyGifts WHERE Player = {player} ORDER BY Day",
                static row => (Day: row.GetDateTime(0), IsUsed: row.GetBoolean(1)));
            data.Run($"DELETE FROM DailyGifts WHERE Player = {player}");
            foreach (var (day, isUsed) in fetched) Add(latest = day.AddDays(days), isUsed);
        }
        else
        {
            var opened = data.All($"SELECT Day FROM BigPresents WHERE Player = {player} ORDER BY Day", static row => row.GetDateTime(0));
            data.Run($"DELETE FROM BigPresents WHERE Player = {player}");
            foreach (var day in opened) data.Run($"INSERT INTO BigPresents (Player, Day) VALUES ({player}, {latest = day.AddDays(days)})");
        }
        return call.StartOfDay(latest);
    }
}
