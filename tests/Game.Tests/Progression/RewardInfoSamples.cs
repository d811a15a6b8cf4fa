using Hollyrest;
using Tollmere.Econ;
using Tollmere.Transactions;

sealed class RewardInfoSamples : Samples
{
    public RewardInfoSamples()
    {
        Add("RewardInfoPopup", static () => Rewards("", 3),
            ("item", static () => Rewards("30 Tage im Garten. Das gehört dir.", 1)),
            ("many", static () => Rewards("", 9)));
        Add("RewardItemInfoButton", new ItemData { Name = "Rose" }, ("long", new ItemData { Name = "Weathered bench from the harbour master’s garden" }));
    }

    static readonly LineItem[] some =
    [
        new(Table.Item, 1, 5), new(Table.Currency, Currency.Coins, 6000), new(Table.SeedPackBox, 1, 1),
        new(Table.Currency, Currency.Diamonds, 250), new(Table.Currency, Currency.WateringCan, 2), new(Table.Currency, Currency.Trees, 1),
        new(Table.Item, 2, 5), new(Table.Currency, Currency.Water, 4), new(Table.Item, 3, 5),
    ];

    static RewardInfoPopup.Data Rewards(string subtitle, int count) => new(
        StringConstants.LoginRewards.ItemsInTheGiftBox, subtitle, [.. some.Take(count)], RewardTrackData: RewardTrackSamples.Track(5, progress: 4, next: 1));
}
