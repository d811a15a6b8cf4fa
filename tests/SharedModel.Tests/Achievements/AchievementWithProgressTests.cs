using Kinloft.Common;

namespace SharedModel.Tests.Achievements;

public class AchievementWithProgressTests
{
    [Theory]
    [InlineData("Stars", 1)]
    [InlineData("stars", 2)]
    [InlineData(null, 2)]
    public void The_first_reward_says_what_the_achievement_pays(string? commodity, int type)
    {
        var achievement = new AchievementWithProgress
        {
            AchievementRewards = [new() { CommodityKey = commodity, Quantity = 5 }, new() { CommodityKey = "Gems" }],
        };

        Assert.Equal((type, commodity, 5), (achievement.RewardType, achievement.RewardCommodityKey, achievement.RewardQuantity));
    }

    [Fact]
    public void Without_rewards_it_pays_nothing()
    {
        Assert.Null(new AchievementWithProgress().RewardType);
        Assert.Null(new AchievementWithProgress { AchievementRewards = [] }.RewardQuantity);
    }

    [Fact]
    public void It_takes_all_but_the_time_stamp_from_the_achievement()
    {
        var achievement = new Achievement
        {
            Id = 1, Title = "Green thumb", Description = "Grow", Type = AchievementType.Goal, Scope = AchievementScope.Daily,
            TrackingMethod = AchievementTrackingMethod.ServerTracks, IncrementMode = AchievementIncrementMode.Set, Metric = "Plants",
            MetricQuantity = 2, ShowProgress = true, Order = 3, DailyAchievementDate = DateTime.UnixEpoch, DailyAchievementSequence = 4,
            AchievementRewards = [], Metadata = "{}", StartDate = DateTime.UnixEpoch, EndDate = DateTime.MaxValue, TimeStamp = 7,
        };
        var created = AchievementWithProgress.Create(achievement);

        Assert.Equal(0, created.TimeStamp);
        Assert.All(typeof(Achievement).GetProperties().Where(property => property.Name != nameof(Achievement.TimeStamp)),
            property => Assert.Equal(property.GetValue(achievement), property.GetValue(created)));
        Assert.Same(achievement.AchievementRewards, created.AchievementRewards);
    }
}
