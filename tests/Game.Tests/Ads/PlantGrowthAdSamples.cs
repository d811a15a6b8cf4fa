using Hollyrest;
using Tollmere.Ads;
using Tollmere.Econ;

sealed class PlantGrowthAdSamples : Samples
{
    public PlantGrowthAdSamples() => Add("PlantGrowthAdPopup",
        static () => new PlantGrowthAd(new()) { Reward = new(Table.Currency, Currency.Coins, 123_456) },
        ("unasked", static () => new PlantGrowthAd(new()) { IsRewarded = false }));
}
