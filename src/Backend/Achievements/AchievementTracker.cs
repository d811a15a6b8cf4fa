using System.Globalization;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.DailyGifts;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Invites;
using Hollyrest.Backend.Notices;
using Hollyrest.Backend.Plants;
using Hollyrest.Backend.Players;
using Hollyrest.Backend.Store;
using Hollyrest.Backend.Telephone;
using Verrow.Common.Achievements;
using static Verrow.Common.Achievements.AchievementEnums;
using Achievement = Hollyrest.Backend.Content.Achievement;
using AchievementProgressDto = Verrow.Common.Achievements.AchievementProgressDto;

namespace Hollyrest.Backend.Achievements;

/// Computes a player's progress in achievements from what other features have stored. Its own table adds the last step that was paid, corrections, and when the
/// period of a repeating achievement began.
sealed class AchievementTracker(Call call)
{
    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    public static void Prepare(Database data)
    {
        // Extra corrects the count: debug tools add to it, and a repeating achievement subtracts what was counted in earlier periods.
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Efforts (
                Player INTEGER NOT NULL REFERENCES Players, Achievement INTEGER NOT NULL,
                Claimed REAL NOT NULL DEFAULT 0, Extra INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (Player, Achievement))
            """);
        // Start of the current period of a repeating achievement.
        data.AddColumn("Efforts", "Since TEXT");
    }

    /// Sends new progress to the player's game. To be called after something that an achievement counts was stored.
    public static void Advance(Call call, AchievementTypes type, double amount = 1) =>
        new AchievementTracker(call).Tell(Achievement.All.Where(one => one.Type == type), amount);

    /// Stars of a garden count from the moment on when the player has opened its result.
    public static void AdvanceStars(Call call, Entry read)
    {
        Advance(call, AchievementTypes.ChallengeResultsScore, read.Score);
        double best = new AchievementTracker(call).JudgedEntries.Where(one => one.Id != read.Id).Select(static one => (double)one.Score).DefaultIfEmpty().Max();
        if (read.Score > best) Advance(call, AchievementTypes.StarScoreReached, read.Score - best);
    }

    public AchievementProgressDto ProgressOf(Achievement achievement)
    {
        DateTime? reset = achievement.RepeatPeriod is { } period ? UpdatePeriod(achievement, period) : null;
        var (claimed, extra) = Find(achievement);
        double amount = Math.Clamp(Count(achievement.Type) + extra, 0, int.MaxValue);
        bool isFinished = claimed >= achievement.Steps[^1];
        double target = isFinished ? achievement.Steps[^1] : achievement.Steps.First(step => step > claimed);
        double? previous = claimed > 0 ? claimed : null;
        return new()
        {
            AchievementId = KeyOf(achievement), IsClaimable = !isFinished && amount >= target, IsFinished = isFinished, IsAvailable = true,
            ResetDay = reset, CurrentMetricAmount = (int)amount, CurrentTargetAmount = (int)target, PreviousTargetAmount = (int?)previous,
            CurrentMetricAmountDouble = amount, CurrentTargetAmountDouble = target, PreviousTargetAmountDouble = previous,
        };
    }

    (double Claimed, double Extra) Find(Achievement achievement) =>
        data.One($"SELECT Claimed, Extra FROM Efforts WHERE Player = {player} AND Achievement = {achievement.Id}",
            static row => (row.GetDouble(0), row.GetDouble(1)));

    /// Returns the end of a repeating achievement's current period. Starts a new one when the last is over, unless a reward that was reached is still
    /// unclaimed.
    DateTime UpdatePeriod(Achievement achievement, TimeSpan period)
    {
        var since = data.One($"SELECT Since FROM Efforts WHERE Player = {player} AND Achievement = {achievement.Id}", static row => row.TimeOrNull(0));
        double count = Count(achievement.Type);
        bool isOwed = Find(achievement) is var (claimed, extra) && achievement.Steps.Any(step => claimed < step && step <= count + extra);
        if (since is not { } begun || !call.IsWithin(period, begun) && !isOwed)
        {
            begun = call.Now;
            data.Run(
                $"""
                INSERT INTO Efforts (Player, Achievement, Since, Extra) VALUES ({player}, {achievement.Id}, {begun}, {-count})
                ON CONFLICT DO UPDATE SET Since = excluded.Since, Extra = excluded.Extra, Claimed = 0
                """);
        }
        return begun + period * (1 + Math.Floor((call.Now - begun) / period));
    }

    public Dictionary<string, AchievementProgressDto> ProgressOf(IEnumerable<Achievement> achievements) => achievements.ToDictionary(KeyOf, ProgressOf);

    public void MarkClaimed(Achievement achievement, double step) => data.Run(
        $"INSERT INTO Efforts (Player, Achievement, Claimed) VALUES ({player}, {achievement.Id}, {step}) ON CONFLICT DO UPDATE SET Claimed = excluded.Claimed");

    public void Add(Achievement achievement, double amount)
    {
        data.Run(
            $"""
            INSERT INTO Efforts (Player, Achievement, Extra) VALUES ({player}, {achievement.Id}, {amount})
            ON CONFLICT DO UPDATE SET Extra = Extra + excluded.Extra
            """);
        Tell([achievement], amount);
    }

    /// Pushes progress to the player's game, except for achievements whose steps are all paid.
    void Tell(IEnumerable<Achievement> advanced, double amount)
    {
        var progress = ProgressOf(advanced).Where(static one => !one.Value.IsFinished).ToDictionary();
        if (progress.Count == 0) return;
        call.Push(new AchievementProgressEvent
        {
            UserId = player, ProgressStatus = progress,
            Progress = progress.ToDictionary(static one => one.Key, _ => (int)amount),
            ProgressDouble = progress.ToDictionary(static one => one.Key, _ => amount),
            TotalMetricAmounts = progress.ToDictionary(static one => one.Key, static one => one.Value.CurrentMetricAmount),
            TotalMetricAmountsDouble = progress.ToDictionary(static one => one.Key, static one => one.Value.CurrentMetricAmountDouble),
        });
    }

    IEnumerable<Entry> JudgedEntries => ResultLetters.WithKnownResult(call, Entries.Of(call).By(player));

    double Count(AchievementTypes type) => type switch
    {
        AchievementTypes.SubmitChallenge => Entries.Of(call).By(player).Count,
        AchievementTypes.ItemsPlacedSubmittedChallenge => Entries.Of(call).By(player).Sum(static entry => entry.Items.Count(static item => item != 0)),
        AchievementTypes.ChallengeResultsScore => JudgedEntries.Sum(static entry => (double)entry.Score),
        AchievementTypes.StarScoreReached => JudgedEntries.Select(static entry => (double)entry.Score).DefaultIfEmpty().Max(),
        AchievementTypes.VotingRoundsCompleted => new VotingRounds(call, player).Count,
        AchievementTypes.DailyGiftCollections => new GiftCalendar(call).Count + new Purchases(data, player, call.Now).CountAll(Assortment.DailyGift),
        AchievementTypes.PlantsGrown => new Plantings(call).All.Count(static planting => planting.IsComplete),
        AchievementTypes.NotificationOptIn => NotificationRoutes.AllowsNotifications(data, player) ? 1 : 0,
        AchievementTypes.ExternalSignIn => SignIns.Of(data, player).Count > 0 ? 1 : 0,
        AchievementTypes.ContactsIntegration => PhoneNumbers.Of(call) is null ? 0 : 1,
        AchievementTypes.TimedFriendInvite => InviteRoutes.CountFriends(data, player),
        AchievementTypes.FriendsAdded => Friendships.Of(call, player).Count + Friendships.GetFormerFriends(call, player).Count,
        _ => throw new NotSupportedException($"Nobody counts {type}"),
    };

    static string KeyOf(Achievement achievement) => achievement.Id.ToString(CultureInfo.InvariantCulture);
}
