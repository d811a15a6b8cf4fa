using System.Text.Json;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Verrow.Common.GiftingWheel;

namespace Hollyrest.Backend.Gifts;

/// What the wheel can stop at, and how likely: exactly as the game's settings tell it to everybody.
static class Petals
{
    /// Each spin can win another one. It has to end some time.
    const int MostSpins = 10;

    public static string SettingOf(bool isFirst) => isFirst ? "nuf_friend_wheel_rewards" : "friend_wheel_rewards";

    /// As settings have it. The one worth hoping for comes first.
    public static object Announce(IEnumerable<(LineItemAdjustmentDto Reward, float Weight)> petals) => new
    {
        WheelRewards = petals.Select(static (petal, i) => new
        {
            Reward = new { petal.Reward.CommodityKey, petal.Reward.Quantity },
            petal.Weight,
            Type = i == 0 ? "Hero" : "Regular",
        }),
    };

    /// None when what somebody has set can't be played.
    public static List<GiftingWheelRewardsConfigData.PetalData> Of(Call call, bool isFirst)
    {
        try
        {
            string set = ConfigurationRoutes.Find(call, SettingOf(isFirst)) ?? "{}";
            var petals = JsonSerializer.Deserialize<GiftingWheelRewardsConfigData.PetalList>(set)?.WheelRewards ?? [];
            // What nobody can own is never won.
            foreach (var petal in petals)
                if (petal.Weight < 0 || !Commodities.CanBeGiven(petal.Reward)) petal.Weight = 0;
            return petals.Exists(static petal => petal.Weight > 0 && petal.Reward!.CommodityKey != Wheel.SpinKey) ? petals : [];
        }
        catch (JsonException) { return []; }
    }

    /// Of all spins of a wheel.
    public static List<WheelSpinResult> Draw(List<GiftingWheelRewardsConfigData.PetalData> petals, Random random)
    {
        var results = new List<WheelSpinResult>();
        for (long spins = Prices.SpinsOfWheel; results.Count < spins;)
        {
            int petal = Choose(petals, random);
            var won = petals[petal].Reward!;
            bool isSpin = won.CommodityKey == Wheel.SpinKey;
            if (isSpin && spins + won.Quantity > MostSpins) continue;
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
