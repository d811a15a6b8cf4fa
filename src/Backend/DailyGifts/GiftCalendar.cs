using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Verrow.Common.LoginRewards;

namespace Hollyrest.Backend.DailyGifts;

/// The days on which a player fetched a gift; they are his own. A week begins with its first gift, and what was fetched while the clock was ahead
/// belongs to the week that its day falls into. Each gift counts towards one big present, whatever the clock says.
sealed class GiftCalendar(Call call)
{
    const int DaysOfWeek = 7;

    static readonly int needed = RewardTrack.ForThirtyGifts.Steps[0].Needed;

    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    /// Whoever has gone west stays on the day whose gift he has had.
    readonly DateTime today = LastFetched(call) is { } last && last > call.Today ? last : call.Today;

    /// By the settings a week may last until its seventh gift, however many days that takes.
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
        // It follows from the days.
        data.Run($"ALTER TABLE DailyGifts DROP COLUMN Week");
    }

    public int Count => data.One($"SELECT COUNT(*) FROM DailyGifts WHERE Player = {player}", static row => row.GetInt32(0));

    /// Days that haven't begun in Greenwich yet may come from a clock that was ahead.
    static DateTime? LastFetched(Call call) =>
        call.Data.One($"SELECT MAX(Day) FROM DailyGifts WHERE Player = {call.PlayerId} AND Day <= {call.Now.Date}", static row => row.TimeOrNull(0));

    public bool IsFetched => data.Any($"SELECT 1 FROM DailyGifts WHERE Player = {player} AND Day = {today}");

    /// The days of the week that runs; none before its first gift.
    List<DateTime> Week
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

    public int InWeek => Week.Count;

    DateTime? Opened => data.One($"SELECT MAX(Day) FROM BigPresents WHERE Player = {player} AND Day <= {today}", static row => row.TimeOrNull(0));

    /// Towards the big present. The day after it was opened, the next thirty begin.
    public int TowardsPresent => Opened == today
        ? needed
        : Math.Min(needed, data.One($"SELECT COUNT(*) FROM DailyGifts WHERE Player = {player} AND NOT IsUsed", static row => row.GetInt32(0)));

    public UserLoginRewardsDto Daily => new()
    {
        // Today isn't lost yet for a week that can still begin.
        Start = call.BeginOf(Week.FirstOrDefault(today)),
        End = call.BeginOf(waits ? today.AddDays(DaysOfWeek - InWeek + (IsFetched ? 1 : 0)) : Week.FirstOrDefault(today.AddDays(1)).AddDays(DaysOfWeek)),
        Progress = new() { TrackId = RewardTrack.ForDays.Id, Progress = InWeek, NextReward = InWeek },
        Claimable = !IsFetched, NextRewardTime = call.BeginOf(IsFetched ? today.AddDays(1) : today),
    };

    public UserLoginRewardsDto Monthly => new()
    {
        Start = call.BeginOf(Opened ?? today), End = call.BeginOf(today.AddDays(1 + needed - TowardsPresent)),
        Progress = new() { TrackId = RewardTrack.ForThirtyGifts.Id, Progress = TowardsPresent, NextReward = Opened == today ? 1 : 0 },
        Claimable = TowardsPresent >= needed && Opened != today, NextRewardTime = call.BeginOf(today.AddDays(1)),
    };

    public void Fetch() => Add(today);

    void Add(DateTime day, bool isUsed = false) => data.Run($"INSERT INTO DailyGifts (Player, Day, IsUsed) VALUES ({player}, {day}, {isUsed})");

    /// What was fetched beyond the thirty counts towards the next.
    public void Open()
    {
        data.Run($"INSERT INTO BigPresents (Player, Day) VALUES ({player}, {today})");
        data.Run(
            $"""
            UPDATE DailyGifts SET IsUsed = 1 WHERE rowid IN (SELECT rowid FROM DailyGifts WHERE Player = {player} AND NOT IsUsed
            ORDER BY Day LIMIT {needed})
            """);
    }

    // ---- for developers ----

    /// As if the player had fetched so many gifts in this week, and so many since the last big present, the last one yesterday, so that there is one for today.
    public void Rewrite(int inWeek, int towardsPresent)
    {
        data.Run($"DELETE FROM DailyGifts WHERE Player = {player}");
        data.Run($"DELETE FROM BigPresents WHERE Player = {player}");
        inWeek = Math.Clamp(inWeek, 0, DaysOfWeek);
        // All days of a week are behind the player only on its last one.
        var last = inWeek == DaysOfWeek ? today : today.AddDays(-1);
        var begun = last.AddDays(1 - inWeek);
        for (int i = 0; i < inWeek; i++) Add(begun.AddDays(i), isUsed: i >= towardsPresent);
        // Earlier ones fill their weeks from the first day on, so that none of those runs into this one.
        for (int i = 0; i < Math.Min(towardsPresent, needed) - inWeek; i++) Add(begun.AddDays(i % DaysOfWeek - (1 + i / DaysOfWeek) * DaysOfWeek));
    }

    /// Moves the days of gifts, or those of big presents, by whole days. Returns when the latest then begins.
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
        return call.BeginOf(latest);
    }
}
