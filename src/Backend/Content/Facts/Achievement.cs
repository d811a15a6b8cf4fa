using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.Content;

/// An achievement with one or more steps, which all bring the same reward. In its texts, {target} stands for the number that the current step asks for.
sealed record Achievement(int Id, string Text, AchievementTypes Type, LineItemAdjustmentDto Reward, params double[] Steps) : Fact(Id)
{
    public static IReadOnlyList<Achievement> All { get; } =
    [
        new(1001, "finish gardens", AchievementTypes.SubmitChallenge, Goods.Diamonds(25), 1, 5, 10, 25, 50, 75, 100, 150, 200, 300),
        new(1002, "fetch gifts", AchievementTypes.DailyGiftCollections, Goods.Coins(500), 3, 7, 14, 30, 60, 100),
        new(1003, "vote", AchievementTypes.VotingRoundsCompleted, Goods.Coins(500), 1, 5, 20, 50, 100, 200, 500) { IsPromoted = true },
        new(1004, "grow plants", AchievementTypes.PlantsGrown, Goods.Diamonds(50), 1, 3, 6, 12, 18, 24),
        new(1005, "allow notices", AchievementTypes.NotificationOptIn, Prices.NotificationReward, 1),
        new(1006, "collect stars", AchievementTypes.ChallengeResultsScore, Goods.Coins(500), 10, 25, 50, 100, 250, 500, 1000),
        new(1007, "place things", AchievementTypes.ItemsPlacedSubmittedChallenge, Goods.Coins(400), 25, 100, 250, 500, 1000, 2500),
        new(1008, "a high score", AchievementTypes.StarScoreReached, Goods.Diamonds(30), 3, 4, 4.5, 4.8),
        new(1009, "sign in", AchievementTypes.ExternalSignIn, Prices.SignInReward, 1),
        new(1010, "find contacts", AchievementTypes.ContactsIntegration, Prices.ContactsReward, 1),
        new(1011, "bring a friend", AchievementTypes.TimedFriendInvite, Goods.Currency(ConstCurrency.WaterCan, 1), 1) { RepeatPeriod = TimeSpan.FromDays(30) },
        new(1012, "make friends", AchievementTypes.FriendsAdded, Goods.Diamonds(20), 1, 3, 10, 25, 50),
        // Achievements that bring titles. Those of a group are in rising order.
        new(1101, "ten gardens", AchievementTypes.SubmitChallenge, Title.Of("Green Thumb"), 10),
        new(1102, "hundred gardens", AchievementTypes.SubmitChallenge, Title.Of("Head Gardener"), 100),
        new(1103, "hundred rounds", AchievementTypes.VotingRoundsCompleted, Title.Of("Fair Judge"), 100),
    ];

    /// Achievements of the same type, whose titles follow one another.
    public static IReadOnlyList<Group> Groups { get; } = [new(1, [1101, 1102]), new(2, [1103])];

    /// Period after which the achievement starts again; null if it never does.
    public TimeSpan? RepeatPeriod { get; init; }

    /// Whether the reward is doubled during one week of each month.
    public bool IsPromoted { get; init; }

    public static (DateTime From, DateTime Until) PromotionIn(DateTime month) => (month.AddDays(9), month.AddDays(16));

    public LineItemAdjustmentDto PromotedReward => Goods.Some(Reward.CommodityKey, 2 * Reward.Quantity);

    public LineItemAdjustmentDto RewardAt(DateTime time) =>
        IsPromoted && PromotionIn(time.Date.AddDays(1 - time.Day)) is var (from, until) && from <= time && time < until ? PromotedReward : Reward;

    public override Words Name => Words.Of("achieve " + Text);

    public sealed record Group(int Id, int[] Achievements) : Fact(Id)
    {
        public override Words Name => "titles";
    }
}
