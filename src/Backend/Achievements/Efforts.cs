using System.Globalization;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.DailyGifts;
using Hollyrest.Backend.Notices;
using Hollyrest.Backend.Plants;
using Hollyrest.Backend.Store;
using Verrow.Common.Achievements;
using static Verrow.Common.Achievements.AchievementEnums;
using Achievement = Hollyrest.Backend.Content.Achievement;
using AchievementProgressDto = Verrow.Common.Achievements.AchievementProgressDto;

namespace Hollyrest.Backend.Achievements;

/// How far a player is with what there is to achieve. What he did is counted where it is noted anyway; here stands which step he was paid for last.
sealed class Efforts(Call call)
{
    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    /// Extra is what developers add.
    public static void Prepare(Database data) => data.Run(
        $"""
        CREATE TABLE IF NOT EXISTS Efforts (
            Player INTEGER NOT NULL REFERENCES Players, Achievement INTEGER NOT NULL, Claimed REAL NOT NULL DEFAULT 0, Extra INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (Player, Achievement))
        """);

    /// For whoever has just noted one more thing that counts.
    public static void Advance(Call call, AchievementTypes type) => new Efforts(call).Tell(Achievement.All.Where(one => one.Type == type), 1);

    public AchievementProgressDto ProgressOf(Achievement achievement)
    {
        var (claimed, extra) = data.One($"SELECT Claimed, Extra FROM Efforts WHERE Player = {player} AND Achievement = {achievement.Id}", static row => (row.GetDouble(0), row.GetInt64(1)));
        int amount = (int)Math.Clamp(Count(achievement.Type) + extra, 0, int.MaxValue);
        bool isFinished = claimed >= achievement.Steps[^1];
        double target = isFinished ? achievement.Steps[^1] : achievement.Steps.First(step => step > claimed);
        double? previous = claimed > 0 ? claimed : null;
        return new()
        {
            AchievementId = KeyOf(achievement), IsClaimable = !isFinished && amount >= target, IsFinished = isFinished, IsAvailable = true,
            CurrentMetricAmount = amount, CurrentTargetAmount = (int)target, PreviousTargetAmount = (int?)previous,
            CurrentMetricAmountDouble = amount, CurrentTargetAmountDouble = target, PreviousTargetAmountDouble = previous,
        };
    }

    public Dictionary<string, AchievementProgressDto> ProgressOf(IEnumerable<Achievement> achievements) => achievements.ToDictionary(KeyOf, ProgressOf);

    public void MarkClaimed(Achievement achievement, double step) => data.Run(
        $"INSERT INTO Efforts (Player, Achievement, Claimed) VALUES ({player}, {achievement.Id}, {step}) ON CONFLICT DO UPDATE SET Claimed = excluded.Claimed");

    public void Add(Achievement achievement, int amount)
    {
        data.Run($"INSERT INTO Efforts (Player, Achievement, Extra) VALUES ({player}, {achievement.Id}, {amount}) ON CONFLICT DO UPDATE SET Extra = Extra + excluded.Extra");
        Tell([achievement], amount);
    }

    /// Where every step was paid, there is no more news.
    void Tell(IEnumerable<Achievement> advanced, int amount)
    {
        var progress = ProgressOf(advanced).Where(static one => !one.Value.IsFinished).ToDictionary();
        if (progress.Count == 0) return;
        call.Push(new AchievementProgressEvent
        {
            UserId = player, ProgressStatus = progress,
            Progress = progress.ToDictionary(static one => one.Key, _ => amount), ProgressDouble = progress.ToDictionary(static one => one.Key, _ => (double)amount),
            TotalMetricAmounts = progress.ToDictionary(static one => one.Key, static one => one.Value.CurrentMetricAmount),
            TotalMetricAmountsDouble = progress.ToDictionary(static one => one.Key, static one => one.Value.CurrentMetricAmountDouble),
        });
    }

    long Count(AchievementTypes type) => type switch
    {
        AchievementTypes.SubmitChallenge => Entries.Of(call).By(player).Count,
        AchievementTypes.VotingRoundsCompleted => new Rounds(call, player).Count,
        AchievementTypes.DailyGiftCollections => new GiftCalendar(call).Count + new Purchases(data, player, call.Now).CountAll(Assortment.DailyGift),
        AchievementTypes.PlantsGrown => new Plantings(call).All.Count(static planting => planting.IsComplete),
        AchievementTypes.NotificationOptIn => NoticeRoutes.IsCalled(data, player) ? 1 : 0,
        _ => throw new NotSupportedException($"Nobody counts {type}"),
    };

    static string KeyOf(Achievement achievement) => achievement.Id.ToString(CultureInfo.InvariantCulture);
}
