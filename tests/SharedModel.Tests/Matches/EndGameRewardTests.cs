using Kinloft.Common;

namespace SharedModel.Tests.Matches;

public class EndGameRewardTests
{
    [Theory]
    [InlineData(149, false, 50, 0, null, 20)]
    [InlineData(150, true, 50, 0, null, 35)]
    [InlineData(150, false, 50, 120, null, 10)]
    [InlineData(100, true, 50, 120, null, 0)]
    [InlineData(230, false, 50, 0, 100, 20)]
    [InlineData(230, true, 0, 0, 100, 5)]
    [InlineData(int.MaxValue, false, 1, 0, int.MinValue, 0)]
    public void Every_full_step_of_points_pays(int points, bool won, int step, int lowest, int? highest, long expected)
    {
        var reward = new EndGameRewardContext { Threshold = step, WinningBonus = 5, MinScoreRewardThreshold = lowest, MaxScoreRewardThreshold = highest };
        reward.PopulateEndGameReward(points, won, null, null);
        Assert.Equal((expected, true, null), (reward.EndGameReward, reward.EndGameRewardEnabled, reward.PvPAdditionalRewards));
    }

    [Theory]
    [InlineData(250, "gem 8, coin 2")]
    [InlineData(150, "gem 5")]
    [InlineData(50, "")]
    public void All_that_the_score_has_reached_is_added_up(int score, string expected)
    {
        Dictionary<int, InventoryAdjustmentDto> rewards = new() { [100] = Of(("gem", 5)), [200] = Of(("gem", 3), ("coin", 2)), [10] = new() };
        var sum = new EndGameRewardContext().CalculateThresholdRewards(rewards, score)!;
        Assert.Equal(expected, string.Join(", ", sum.Adjustments!.Select(item => $"{item.CommodityKey} {item.Quantity}")));

        static InventoryAdjustmentDto Of(params (string Key, long Quantity)[] items) =>
            new() { Adjustments = [.. items.Select(item => new LineItemAdjustmentDto { CommodityKey = item.Key, Quantity = item.Quantity })] };
    }

    [Fact]
    public void Scratch_cards_take_the_place_of_the_reward()
    {
        var reward = new EndGameRewardContext { WinningBonus = 5 };
        reward.SetScratchersInfo(new());
        Assert.False(reward.EndGameRewardEnabled);
        reward.PopulateEndGameReward(500, true, null, null);
        Assert.Equal(0, reward.EndGameReward);
    }
}
