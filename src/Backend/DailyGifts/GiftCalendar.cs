using Hollyrest.Backend.Content;
using Verrow.Common.LoginRewards;

namespace Hollyrest.Backend.DailyGifts;

/// The days on which a player fetched a gift. A week begins with its first gift; days are those of UTC. What was fetched while the clock was ahead counts on its own day.
sealed class GiftCalendar(Call call)
{
    const int DaysOfWeek = 7;

    static readonly int needed = RewardTrack.ForThirtyGifts.Steps[0].Needed;

    readonly Database data = call.Data;
    readonly int player = call.PlayerId;
    readonly DateTime today = call.Now.Date;

    public static void Prepare(Database data)
    {
        data.Run($"CREATE TABLE IF NOT EXISTS DailyGifts (Player INTEGER NOT NULL REFERENCES Players, Day TEXT NOT NULL, Week TEXT NOT NULL, PRIMARY KEY (Player, Day))");
        data.Run($"CREATE TABLE IF NOT EXISTS BigPresents (Player INTEGER NOT NULL REFERENCES Players, Day TEXT NOT NULL, PRIMARY KEY (Player, Day))");
    }

    public int Count => data.One($"SELECT COUNT(*) FROM DailyGifts WHERE Player = {player}", static row => row.GetInt32(0));

    public bool IsFetched => data.Any($"SELECT 1 FROM DailyGifts WHERE Player = {player} AND Day = {today}");

    /// Of the week that runs; null before its first gift.
    DateTime? Week => data.One($"SELECT MAX(Week) FROM DailyGifts WHERE Player = {player} AND Day <= {today}", static row => row.TimeOrNull(0)) is { } begun && today < begun.AddDays(DaysOfWeek) ? begun : null;

    public int InWeek => Week is { } week ? data.One($"SELECT COUNT(*) FROM DailyGifts WHERE Player = {player} AND Week = {week} AND Day <= {today}", static row => row.GetInt32(0)) : 0;

    DateTime? Opened => data.One($"SELECT MAX(Day) FROM BigPresents WHERE Player = {player} AND Day <= {today}", static row => row.TimeOrNull(0));

    /// Towards the big present. The day after it was opened, the next thirty begin.
    public int TowardsPresent => Opened == today ? needed
        : Math.Min(needed, data.One($"SELECT COUNT(*) FROM DailyGifts WHERE Player = {player} AND Day > {Opened ?? DateTime.MinValue} AND Day <= {today}", static row => row.GetInt32(0)));

    public UserLoginRewardsDto Daily => new()
    {
        // Today isn't lost yet for a week that can still begin.
        Start = Week ?? today, End = (Week ?? today.AddDays(1)).AddDays(DaysOfWeek),
        Progress = new() { TrackId = RewardTrack.ForDays.Id, Progress = InWeek, NextReward = InWeek },
        Claimable = !IsFetched, NextRewardTime = IsFetched ? today.AddDays(1) : today,
    };

    public UserLoginRewardsDto Monthly => new()
    {
        Start = Opened ?? today, End = today.AddDays(1 + needed - TowardsPresent),
        Progress = new() { TrackId = RewardTrack.ForThirtyGifts.Id, Progress = TowardsPresent, NextReward = Opened == today ? 1 : 0 },
        Claimable = TowardsPresent >= needed && Opened != today, NextRewardTime = today.AddDays(1),
    };

    public void Fetch() => data.Run($"INSERT INTO DailyGifts (Player, Day, Week) VALUES ({player}, {today}, {Week ?? today})");

    // ---- for developers ----

    /// As if the player had fetched so many gifts in this week, and so many since the last big present: day after day until yesterday, so that there is one for today.
    public void Rewrite(int inWeek, int towardsPresent)
    {
        data.Run($"DELETE FROM DailyGifts WHERE Player = {player}");
        data.Run($"DELETE FROM BigPresents WHERE Player = {player}");
        inWeek = Math.Clamp(inWeek, 0, DaysOfWeek);
        // All days of a week are behind the player only on its last one.
        var last = inWeek == DaysOfWeek ? today : today.AddDays(-1);
        var begun = last.AddDays(1 - inWeek);
        for (int i = 0; i < Math.Clamp(Math.Max(inWeek, towardsPresent), 0, needed); i++)
            data.Run($"INSERT INTO DailyGifts (Player, Day, Week) VALUES ({player}, {last.AddDays(-i)}, {(i < inWeek ? begun : begun.AddDays(-DaysOfWeek))})");
    }

    /// Moves the days of gifts, or those of big presents, by whole days. Returns the latest then.
    public DateTime Move(bool gifts, TimeSpan by)
    {
        var (latest, days) = (today, (int)by.TotalDays);
        if (gifts)
        {
            var fetched = data.All($"SELECT Day, Week FROM DailyGifts WHERE Player = {player} ORDER BY Day", static row => (Day: row.GetDateTime(0), Week: row.GetDateTime(1)));
            data.Run($"DELETE FROM DailyGifts WHERE Player = {player}");
            foreach (var (day, week) in fetched) data.Run($"INSERT INTO DailyGifts (Player, Day, Week) VALUES ({player}, {latest = day.AddDays(days)}, {week.AddDays(days)})");
        }
        else
        {
            var opened = data.All($"SELECT Day FROM BigPresents WHERE Player = {player} ORDER BY Day", static row => row.GetDateTime(0));
            data.Run($"DELETE FROM BigPresents WHERE Player = {player}");
            foreach (var day in opened) data.Run($"INSERT INTO BigPresents (Player, Day) VALUES ({player}, {latest = day.AddDays(days)})");
        }
        return latest;
    }

    public void Open() => data.Run($"INSERT INTO BigPresents (Player, Day) VALUES ({player}, {today})");
}
