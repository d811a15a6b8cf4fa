using Hollyrest;
using Verrow.Common.Achievements;
using static Verrow.Common.Achievements.AchievementEnums;

public class AchievementTests : GameTest
{
    /// A first step has no title of its own, because it may be repeated daily or belong to an event.
    [Theory]
    [InlineData(AchievementTypes.VotingRoundsCompleted, "Judge a round today", 1, "Judge a round today")]
    [InlineData(AchievementTypes.PlantsGrown, "Plants for the fair: <target>", 1, "Plants for the fair: 1")]
    [InlineData(AchievementTypes.StarScoreReached, "Get <target> stars", 4.5, "Get 4.5 stars")]
    public void An_achievement_is_called_what_its_row_says(AchievementTypes type, string words, double target, string title) =>
        Assert.Equal(title, new AchievementItemData(new AchievementCMSData { PlayerDescription = words, Type = type },
            new AchievementProgressDto { CurrentTargetAmountDouble = target }).AchievementTitle);
}
