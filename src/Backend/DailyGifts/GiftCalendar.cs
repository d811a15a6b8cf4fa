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

    int InWeek => Week is { } week ? data.One($"SELECT COUNT(*) FROM DailyGifts WHERE Player = {player} AND Week = {week} AND Day <= {today}", static row => row.GetInt32(0)) : 0;

    DateTime? Opened => data.One($"SELECT MAX(Day) FROM BigPresents WHERE Player = {player} AND Day <= {today}", static row => row.TimeOrNull(0));

    /// Towards the big present. The day after it was opened, the next thirty begin.
    int TowardsPresent => Opened == today ? needed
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

    public void Open() => data.Run($"INSERT INTO BigPresents (Player, Day) VALUES ({player}, {today})");
}
