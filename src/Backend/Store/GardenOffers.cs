using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;

namespace Hollyrest.Backend.Store;

/// Each day's bundles: things for the gardens that can be designed then, cheaper together.
static class GardenOffers
{
    const int MostOffers = 3, ThingsInOne = 5;

    /// In percent of what the things cost one by one, and to what it is rounded.
    const long Share = 70, Step = 100;

    public static IEnumerable<Offer> Of(DateTime day) => Calendar.Between(day, day.AddDays(1))
        .Where(static challenge => challenge.Type is ChallengeType.Daily or ChallengeType.Classic && challenge.Level <= 1)
        .OrderBy(static challenge => challenge.Until).Select(static challenge => challenge.Setting).Distinct().Take(MostOffers).Select(setting => Of(setting, day));

    static Offer Of(Setting setting, DateTime day)
    {
        var things = setting.Choose(new(day.DayOfYear * 100 + setting.Id)).Take(ThingsInOne).ToList();
        long single = things.Sum(static thing => thing.Price.Quantity);
        return new($"Garden_{setting.Id}_{day:yyyyMMdd}", Goods.Coins(single * Share / 100 / Step * Step), [.. things.Select(static thing => Goods.Item(thing.Id, Prices.PiecesPerPurchase))])
        {
            Text = $"Garden_{setting.Id}", Picture = $"gardens/{setting.Slug}-picture", PriceOfAll = Goods.Coins(single), Until = day.AddDays(1), IsOnce = true,
        };
    }
}
