using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Store;

/// What the store sells, and for how much. The game shows each storefront where its layout names it.
static class Assortment
{
    static readonly Dictionary<string, StoreListingSkuDto[]> storefronts = new()
    {
        ["DailyRewardContext"] = [Daily(Free("Daily_Reward", "A gift for today", Goods.Coins(200), Goods.Diamonds(2)))],
        ["NewUserContext"] =
        [
            Once(Sell("First_Garden", "Everything for a first garden", Goods.Diamonds(10),
                Goods.Item(1, 2), Goods.Item(5, 3), Goods.Item(6, 3), Goods.SeedPackBox(1, 2))),
        ],
        ["BundlesContext"] =
        [
            Sell("Terrace", "Pots for the terrace", Goods.Coins(900), Goods.Item(7, 2), Goods.Item(8, 2)),
            Sell("Shady_Corner", "A place to rest", Goods.Coins(1800), Goods.Item(2, 1), Goods.Item(4, 1), Goods.Item(5, 2)),
            Sell("Cherry_Walk", "Three cherry trees", Goods.Diamonds(30), Goods.Item(3, 3)),
            Sell("Seeds_Meadow", "Meadow seeds", Goods.Coins(500), Goods.SeedPackBox(1, 1)),
            Sell("Seeds_Woodland", "Woodland seeds", Goods.Coins(1200), Goods.SeedPackBox(2, 1)),
            Sell("Seeds_Orchard", "Orchard seeds", Goods.Diamonds(20), Goods.SeedPackBox(3, 1)),
        ],
        ["DiamondsContext"] =
        [
            Daily(Sell("Diamonds_5", "A few diamonds", Goods.Coins(1000), Goods.Diamonds(5))),
            Daily(Sell("Diamonds_15", "A pouch of diamonds", Goods.Coins(2700), Goods.Diamonds(15))),
            Daily(Sell("Diamonds_40", "A chest of diamonds", Goods.Coins(6400), Goods.Diamonds(40))),
        ],
        ["CoinsContext"] =
        [
            Once(Sell("Coins_First_Purchase", "Twice the coins", Goods.Diamonds(10), Goods.Coins(1000)),
                then: Sell("Coins_500", "A few coins", Goods.Diamonds(10), Goods.Coins(500))),
            Sell("Coins_1500", "A pouch of coins", Goods.Diamonds(27), Goods.Coins(1500)),
            Sell("Coins_5000", "A chest of coins", Goods.Diamonds(80), Goods.Coins(5000)),
        ],
        ["BoostsContext"] =
        [
            Sell("Boost_skip_to_sprout", "Skip to the sprout", Goods.Diamonds(8), Goods.Currency(ConstCurrency.SproutBoost, 1)),
            Sell("Boost_guarantee_new", "A plant you don't have yet", Goods.Diamonds(12), Goods.Currency(ConstCurrency.GuaranteeNewBoost, 1)),
            Sell("Watering_Cans", "Watering cans", Goods.Coins(400), Goods.Currency(ConstCurrency.WaterCan, 3)),
            Sell("Water_4", "Water", Goods.Coins(150), Goods.Water(4)),
        ],
    };

    static readonly Dictionary<string, StoreListingSkuDto> byName =
        storefronts.Values.SelectMany(static listings => listings).SelectMany(static listing => new[] { listing, listing.FallbackListing }).OfType<StoreListingSkuDto>()
            .ToDictionary(static listing => listing.Name!);

    public static StoreDto Store { get; } = new() { StoreFronts = storefronts.ToDictionary(static entry => entry.Key, static entry => Open(entry.Key, entry.Value)) };

    public static string Version { get; } = Messages.VersionOf(Store);

    public static IEnumerable<StoreListingSkuDto> Limited => byName.Values.Where(static listing => listing.HasPerCustomerPurchaseLimit);

    public static StoreListingSkuDto? Find(string? name) => name is null ? null : byName.GetValueOrDefault(name);

    static StoreFrontMappingDto Open(string name, StoreListingSkuDto[] listings) => new()
    {
        StoreFront = new() { Name = name, Listings = [.. listings.Select(static listing => new StoreFrontStoreListingDto { Name = listing.Name, StoreListing = listing })] },
    };

    static StoreListingSkuDto Sell(string name, string title, LineItemAdjustmentDto price, params LineItemAdjustmentDto[] goods) => new()
    {
        Name = name,
        Debit = new() { Adjustments = [price] },
        Credit = new() { Adjustments = [.. goods] },
        DisplayDetails = new() { ["displayName"] = title },
    };

    static StoreListingSkuDto Free(string name, string title, params LineItemAdjustmentDto[] goods) => new()
    {
        Name = name,
        Debit = new() { Adjustments = [] },
        Credit = new() { Adjustments = [.. goods] },
        DisplayDetails = new() { ["displayName"] = title, ["saleLabel"] = "Free" },
    };

    static StoreListingSkuDto Once(StoreListingSkuDto listing, StoreListingSkuDto? then = null)
    {
        (listing.PurchaseLimitPerCustomer, listing.FallbackListing) = (1, then);
        return listing;
    }

    /// Once a day, which begins at midnight.
    static StoreListingSkuDto Daily(StoreListingSkuDto listing)
    {
        (listing.PurchaseLimitReset, listing.PurchaseLimitResetFixed) = (TimeSpan.Zero, true);
        return Once(listing);
    }
}
