using ProtoBuf;

namespace Kinloft.Common;

/// Reward for a finished match: RewardAmount for every Threshold points.
[ProtoContract]
public class EndGameRewardContext
{
    [ProtoMember(1)] public int Threshold { get; set; } = 50;
    [ProtoMember(2)] public int WinningBonus { get; set; }
    [ProtoMember(3)] public int Multiplier { get; set; } = 1;
    [ProtoMember(4)] public string? CommodityKey { get; set; } = "DiamondQuabble";
    [ProtoMember(5)] public long RewardAmount { get; set; } = 10;
    [ProtoMember(6)] public long EndGameReward { get; set; }
    [ProtoMember(7)] public InventoryAdjustmentDto? Scratchers { get; set; }
    [ProtoMember(8)] public bool EndGameRewardEnabled { get; set; }
    [ProtoMember(10)] public InventoryAdjustmentDto? PvPAdditionalRewards { get; set; }
    [ProtoMember(11)] public int MinScoreRewardThreshold { get; set; }

    /// Score above which points no longer earn anything.
    [ProtoMember(12)] public int? MaxScoreRewardThreshold { get; set; }

    /// <param name="thresholdRewards">Additional rewards, by the minimum score for each.</param>
    public void PopulateEndGameReward(int points, bool playerWon, InventoryAdjustmentDto? scratchers, Dictionary<int, InventoryAdjustmentDto>? thresholdRewards)
    {
        EndGameRewardEnabled = true;
        EndGameReward = points < MinScoreRewardThreshold ? 0 : RewardAmount * CountSteps(points) * Multiplier + (playerWon ? WinningBonus : 0);
        Scratchers = scratchers;
        PvPAdditionalRewards = CalculateThresholdRewards(thresholdRewards, points);
    }

    /// Replaces the reward with scratch cards.
    public void SetScratchersInfo(InventoryAdjustmentDto? scratchers)
    {
        Scratchers = scratchers;
        EndGameRewardEnabled = false;
        WinningBonus = Multiplier = Threshold = 0;
        RewardAmount = EndGameReward = 0;
    }

    /// Returns the sum of all additional rewards whose minimum score has been reached.
    public InventoryAdjustmentDto? CalculateThresholdRewards(Dictionary<int, InventoryAdjustmentDto>? thresholdRewards, int score)
    {
        if (thresholdRewards is null) return null;
        var reached = thresholdRewards.Where(reward => reward.Key <= score).SelectMany(reward => reward.Value?.Adjustments ?? []);
        return new()
        {
            Adjustments = [.. reached.GroupBy(item => item.CommodityKey)
                .Select(items => new LineItemAdjustmentDto { CommodityKey = items.Key, Quantity = items.Sum(item => item.Quantity) })],
        };
    }

    long CountSteps(int points)
    {
        var steps = Steps(points);
        if (MinScoreRewardThreshold > Threshold) steps -= Steps(MinScoreRewardThreshold - 1);
        if (points > MaxScoreRewardThreshold) steps -= Steps((long)points - MaxScoreRewardThreshold.Value);
        return Math.Max(steps, 0);
    }

    long Steps(long points) => Threshold == 0 ? 0 : points / Threshold;
}
