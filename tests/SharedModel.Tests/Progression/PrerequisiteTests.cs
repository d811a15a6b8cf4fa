using Kinloft.Common;
using Kinloft.Common.Prerequisites;

namespace SharedModel.Tests.Progression;

public class PrerequisiteTests
{
    static readonly DateTime start = new(2026, 3, 1);

    static RandomIntervalPrerequisite Daily(int combinations, params List<int> activeOn) =>
        new() { StartDate = start, Period = TimeSpan.FromDays(1), Combinations = combinations, ActiveOn = activeOn };

    [Theory]
    [InlineData(7, 0, 6)]
    [InlineData(7, 1, 2)]
    [InlineData(7, 3, 4)]
    [InlineData(10, 0, 6)]
    [InlineData(10, 3, 8)]
    [InlineData(10, 10, 0)]
    [InlineData(4, 0, 3)]
    [InlineData(4, 1, 1)]
    [InlineData(1, 5, 0)]
    public void Everyone_draws_the_same_combination_of_a_day(int combinations, int day, int combination)
    {
        Assert.Equal(combination, Daily(combinations).GetActiveCombination(start.AddDays(day)));
        Assert.Equal(combination, Daily(combinations).GetActiveCombination(start.AddDays(day + 1).AddTicks(-1)));
    }

    [Fact]
    public void It_is_met_on_the_listed_combinations()
    {
        Assert.True(Daily(7, 2, 6).IsActive(start));
        Assert.False(Daily(7, 2).IsActive(start));
        Assert.False(new RandomIntervalPrerequisite { StartDate = start, Combinations = 1 }.IsActive(start));
    }

    [Fact]
    public void Nothing_is_drawn_before_the_start()
    {
        Assert.Equal(-1, Daily(0).GetActiveCombination(start.AddTicks(-1)));
        Assert.ThrowsAny<ArgumentException>(() => Daily(0).GetActiveCombination(start));
    }

    [Fact]
    public void Prerequisites_for_the_same_thing_share_a_name()
    {
        Assert.Equal("ZQ.2.gems.3", new CommodityOwnedPrerequisite { Id = "a", CommodityKey = "gems", Quantity = 3 }.GlobalId);
        Assert.Equal("ZQ.13.daily", new QuestObjectivesCompletedPrerequisite { QuestKey = "daily" }.GlobalId);
        Assert.Equal("ZQ.3.", new QuestGroupCompletedPrerequisite().GlobalId);
    }
}
