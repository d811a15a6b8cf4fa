using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Managers;

/// Draws the rewards of rewarded videos and keeps the last one for each placement.
public sealed class RewardsManager(Random random)
{
    readonly Dictionary<string, Reward?> lastRewards = [];

    public static IReadOnlyList<RewardOption> GetRewardOptions(Placement? placement) =>
        AdsSupplyConfig.GetSupplyConfig(AdType.REWARDED, placement).RewardOptions;

    /// Null if the probabilities of all options add up to less than 1 and none is drawn.
    public Reward? GetNextReward(Placement placement)
    {
        double draw = random.NextDouble(), sum = 0;
        return lastRewards[placement.Primary] = GetRewardOptions(placement).FirstOrDefault(option => draw < (sum += option.Probability))?.Reward;
    }

    public Reward? GetLastReward(Placement placement) => lastRewards.TryGetValue(placement.Primary, out var reward) ? reward : GetNextReward(placement);

    public static (string Currency, int Quantity) GetMediatorReward(string? message)
    {
        var values = EngineMessageHelper.MessageStringToDictionary(message);
        return (values.GetValueOrDefault("currencyType", ""), EngineMessageHelper.ToInt(values.GetValueOrDefault("amount")));
    }
}
