using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Store;

/// What the store sells, and for how much. The game shows each storefront where its layout names it.
static class Assortment
{
    static readonly Dictionary<string, StoreListingSkuDto[]> storefronts = new()
    {
        ["DailyRewardContext"] = [Daily(Free("Daily_Reward", "A gift for today", Goods.Coins(500), Goods.Diamonds(20)))],
        ["NewUserContext"] =
        [
            Once(Sell("First_Garden", "Everything for a first garden", Goods.Diamonds(1000),
                Some("slatted bench, teak"), Some("silver birch"), Some("oxeye daisy"), Some("English lavender"), Goods.SeedPackBox(1, 2))),
        ],
        ["BundlesContext"] =
        [
            Sell("Terrace", "Pots for the terrace", Goods.Coins(3500), Some("flower pot, clay"), Some("potted geranium"), Some("potted lemon")),
            Sell("Quiet_Corner", "A place to rest", Goods.Coins(5000), Some("slatted bench, teak"), Some("birdbath, limestone"), Some("tulip, red")),
            Sell("Cherry_Walk", "Five cherry trees", Goods.Diamonds(1800), Some("Yoshino cherry")),
        ],
        ["SeedPackBoxContext"] =
        [
            Sell("Seeds_Meadow", "Meadow seeds", Goods.Coins(2500), Goods.SeedPackBox(1, 1)),
            Sell("Seeds_Woodland", "Woodland seeds", Goods.Coins(6000), Goods.SeedPackBox(2, 1)),
            Sell("Seeds_Orchard", "Orchard seeds", Goods.Diamonds(2000), Goods.SeedPackBox(3, 1)),
        ],
        ["DiamondsContext"] =
        [
            Daily(Sell("Diamonds_100", "A few diamonds", Goods.Coins(1000), Goods.Diamonds(100))),
            Daily(Sell("Diamonds_300", "A pot of diamonds", Goods.Coins(2700), Goods.Diamonds(300))),
            Daily(Sell("Diamonds_800", "A crate of diamonds", Goods.Coins(6400), Goods.Diamonds(800))),
        ],
        ["CoinsContext"] =
        [
            Once(Sell("Coins_First_Purchase", "Twice the coins", Goods.Diamonds(500), Goods.Coins(3000)),
                then: Sell("Coins_1500", "A few coins", Goods.Diamonds(500), Goods.Coins(1500))),
            Sell("Coins_5000", "A pot of coins", Goods.Diamonds(1500), Goods.Coins(5000)),
            Sell("Coins_20000", "A crate of coins", Goods.Diamonds(5000), Goods.Coins(20_000)),
        ],
        ["BoostsContext"] =
        [
            Sell("Boost_skip_to_sprout", "Skip to the sprout", Goods.Diamonds(800), Goods.Currency(ConstCurrency.SproutBoost, 1)),
            Sell("Boost_guarantee_new", "A plant you don't have yet", Goods.Diamonds(1200), Goods.Currency(ConstCurrency.GuaranteeNewBoost, 1)),
            Sell("Watering_Cans", "Watering cans", Goods.Coins(4000), Goods.Currency(ConstCurrency.WaterCan, 3)),
            Sell("Water_4", "Water", Goods.Coins(800), Goods.Water(4)),
        ],
    };

    /// What stands in the stores, from the top, as the game reads it. Whoever can't pay finds what brings the coins or diamonds that are missing.
    public static Dictionary<string, Dictionary<string, object>[]> Layout { get; } = new()
    {
        ["MainShop"] =
        [
            new() { ["selector"] = "Bundles" },
            new() { ["layout"] = "columns", ["count"] = 1 },
            new() { ["context"] = "DailyRewardContext" }, new() { ["context"] = "NewUserContext" }, new() { ["context"] = "BundlesContext" },
            new() { ["selector"] = "SeedPacks", ["titleLabel"] = "SeedPacks" },
            new() { ["layout"] = "columns", ["count"] = 1 }, new() { ["context"] = "SeedPackBoxContext" },
            new() { ["selector"] = "Currency" },
            new() { ["title"] = "Diamonds", ["show"] = true }, new() { ["layout"] = "columns", ["count"] = 3 }, new() { ["context"] = "DiamondsContext" },
            new() { ["title"] = "Coins", ["show"] = true }, new() { ["layout"] = "columns", ["count"] = 3 }, new() { ["context"] = "CoinsContext" },
        ],
        ["OOCShop"] = [new() { ["layout"] = "columns", ["count"] = 3 }, new() { ["context"] = "DiamondsContext" }, new() { ["context"] = "CoinsContext" }],
    };

    static readonly Dictionary<string, StoreListingSkuDto> byName =
        storefronts.Values.SelectMany(static listings => listings).SelectMany(static listing => new[] { listing, listing.FallbackListing }).OfType<StoreListingSkuDto>()
            .ToDictionary(static listing => listing.Name!);

    public static StoreDto Store { get; } = new() { StoreFronts = storefronts.ToDictionary(static entry => entry.Key, static entry => Open(entry.Key, entry.Value)) };

    public static string Version { get; } = Messages.VersionOf(Store);

    public static IEnumerable<StoreListingSkuDto> Limited => byName.Values.Where(static listing => listing.HasPerCustomerPurchaseLimit);

    public static StoreListingSkuDto? Find(string? name) => name is null ? null : byName.GetValueOrDefault(name);

    /// As many as a purchase gives.
    static LineItemAdjustmentDto Some(string thing) => Goods.Item(Items.All.First(item => item.Thing == thing).Id, Prices.PiecesPerPurchase);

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
