using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;

namespace Hollyrest.Backend.Store;

/// The daily bundle: items for a garden that can be designed on that day, at a discount. There is only one, because the store's badge counts all new listings.
static class GardenOffers
{
    const int ItemsPerOffer = 5;

    /// Price in percent of the single prices, and the multiple to which it is rounded down.
    const long Share = 70, Step = 100;

    /// Returns the bundle for the challenge that is open longest on that day.
    public static IEnumerable<Offer> Of(DateTime day)
    {
        var end = day.AddDays(1);
        return Calendar.Between(day, end).Where(static challenge => challenge.Type is ChallengeType.Daily or ChallengeType.Classic && challenge.Level <= 1)
            .OrderByDescending(challenge => (challenge.Until < end ? challenge.Until : end) - (challenge.From > day ? challenge.From : day))
            .Take(1).Select(challenge => Of(challenge.Setting, day));
    }

    static Offer Of(Setting setting, DateTime day)
    {
        var things = setting.Choose(new(day.DayOfYear * 100 + setting.Id)).Take(ItemsPerOffer).ToList();
        long single = things.Sum(static thing => thing.Price.Quantity);
        return new(
            $"Garden_{setting.Id}_{day:yyyyMMdd}",
            Goods.Coins(single * Share / 100 / Step * Step),
            [.. things.Select(static thing => Goods.Item(thing.Id, Prices.PiecesPerPurchase))])
        {
            Text = $"Garden_{setting.Id}", Picture = $"gardens/{setting.Slug}-picture",
            RegularPrice = Goods.Coins(single), Until = day.AddDays(1), IsOncePerPlayer = true,
        };
    }
}
