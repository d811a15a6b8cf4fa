namespace Kinloft.Common.BossChallenge;

public class BossChallengeBuffReward
{
    public BossChallengeReward[]? RewardsPerTurn { get; set; }

    public class BossChallengeReward
    {
        public string? CommodityKey { get; set; }
        public long Quantity { get; set; }
    }
}
