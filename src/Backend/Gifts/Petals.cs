using System.Text.Json;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Verrow.Common.GiftingWheel;

namespace Hollyrest.Backend.Gifts;

/// Prizes of the prize wheel and their probabilities. Draws use the same settings that the game gets.
static class Petals
{
    /// Limit for the spins of a wheel, since spins can win more spins.
    const int MaxSpins = 10;

    public static string SettingOf(bool isFirst) => isFirst ? "nuf_friend_wheel_rewards" : "friend_wheel_rewards";

    /// Converts prizes to the format of the settings. The first one is the main prize.
    public static object Announce(IEnumerable<(LineItemAdjustmentDto Reward, float Weight)> petals) => new
    {
        WheelRewards = petals.Select(static (petal, i) => new
        {
            Reward = new { petal.Reward.CommodityKey, petal.Reward.Quantity },
            petal.Weight,
            Type = i == 0 ? "Hero" : "Regular",
        }),
    };

    /// Returns the prizes from the settings, or none if the settings are invalid.
    public static List<GiftingWheelRewardsConfigData.PetalData> Of(Call call, bool isFirst)
    {
        try
        {
            string set = ConfigurationRoutes.Find(call, SettingOf(isFirst)) ?? "{}";
            var petals = JsonSerializer.Deserialize<GiftingWheelRewardsConfigData.PetalList>(set)?.WheelRewards ?? [];
            // Prizes that players can't own are never drawn.
            foreach (var petal in petals)
                if (petal.Weight < 0 || !Commodities.CanBeGiven(petal.Reward)) petal.Weight = 0;
            return petals.Exists(static petal => petal.Weight > 0 && petal.Reward!.CommodityKey != Wheel.SpinKey) ? petals : [];
        }
        catch (JsonException) { return []; }
    }

    /// Draws the results of all spins of a wheel.
    public static List<WheelSpinResult> Draw(List<GiftingWheelRewardsConfigData.PetalData> petals, Random random)
    {
        var results = new List<WheelSpinResult>();
        for (long spins = Prices.SpinsOfWheel; results.Count < spins;)
        {
            int petal = Choose(petals, random);
            var won = petals[petal].Reward!;
            bool isSpin = won.CommodityKey == Wheel.SpinKey;
            if (isSpin && spins + won.Quantity > MaxSpins) continue;
            results.Add(new() { WheelIndex = petal, SpinReward = new() { CommodityKey = won.CommodityKey, Quantity = won.Quantity } });
            if (isSpin) spins += won.Quantity;
        }
        return results;
    }

    static int Choose(List<GiftingWheelRewardsConfigData.PetalData> petals, Random random)
    {
        double left = random.NextDouble() * petals.Sum(static petal => (double)petal.Weight);
        int last = petals.FindLastIndex(static petal => petal.Weight > 0);
        for (int i = 0; i < last; i++)
            if ((left -= petals[i].Weight) < 0) return i;
        return last;
    }
}
