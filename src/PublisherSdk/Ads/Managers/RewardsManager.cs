using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Managers;

/// Draws what a video earns, at each place by itself.
public sealed class RewardsManager(Random random)
{
    readonly Dictionary<string, Reward?> lastRewards = [];

    public static IReadOnlyList<RewardOption> GetRewardOptions(Placement? placement) =>
        AdsSupplyConfig.GetSupplyConfig(AdType.REWARDED, placement).RewardOptions;

    /// Null when the options leave something to chance, and that comes.
    public Reward? GetNextReward(Placement placement)
    {
        double draw = random.NextDouble(), sum = 0;
        return lastRewards[placement.Primary] = GetRewardOptions(placement).FirstOrDefault(option => draw < (sum += option.Probability))?.Reward;
    }

    public Reward? GetLastReward(Placement placement) => lastRewards.TryGetValue(placement.Primary, out var reward) ? reward : GetNextReward(placement);

    /// What the network says was earned.
    public static (string Currency, int Quantity) GetMediatorReward(string? message)
    {
        var values = EngineMessageHelper.MessageStringToDictionary(message);
        return (values.GetValueOrDefault("currencyType", ""), EngineMessageHelper.ToInt(values.GetValueOrDefault("amount")));
    }
}
