using Hollyrest.Backend.Content;
using Hollyrest.Backend.Gifts;
using Verrow.Common.GiftingWheel;

public class PetalTests
{
    static List<GiftingWheelRewardsConfigData.PetalData> Make(params (string Key, float Weight)[] petals) =>
        [.. petals.Select(static petal => new GiftingWheelRewardsConfigData.PetalData
        {
            Reward = new() { CommodityKey = petal.Key, Quantity = 1 },
            Weight = petal.Weight,
        })];

    [Fact]
    public void A_million_wheels_keep_to_the_weights()
    {
        const int Wheels = 1_000_000;
        List<GiftingWheelRewardsConfigData.PetalData> petals = [.. Prices.Petals.Select(static petal => new GiftingWheelRewardsConfigData.PetalData
        {
            Reward = petal.Reward,
            Weight = petal.Weight,
        })];
        Assert.Equal(10, petals.Count);
        long[] won = new long[petals.Count];
        var random = new Random(42);
        for (int i = 0; i < Wheels; i++)
        {
            var results = Petals.Draw(petals, random);
            Assert.Equal(Prices.SpinsOfWheel + results.Count(static one => one.SpinReward!.CommodityKey == Wheel.SpinKey), results.Count);
            foreach (var result in results) won[result.WheelIndex]++;
        }
        double all = won.Sum(), weights = petals.Sum(static petal => petal.Weight);
        for (int i = 0; i < petals.Count; i++) Assert.Equal(petals[i].Weight / weights, won[i] / all, 0.002);
    }

    [Fact]
    public void What_weighs_nothing_is_never_won_and_spins_that_win_spins_come_to_an_end()
    {
        var petals = Make(("1_2", 0), (Wheel.SpinKey, 1000), ("1_1", 1), ("1_2", 0));
        for (int i = 0; i < 1000; i++)
        {
            var results = Petals.Draw(petals, Random.Shared);
            Assert.InRange(results.Count, 3, 10);
            Assert.All(results, static one => Assert.InRange(one.WheelIndex, 1, 2));
        }
    }
}
