using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Store;

/// The store's storefronts, listings and prices on one day. Layout says where the game shows each storefront.
sealed class Assortment
{
    public const string DailyGift = "Daily_Reward", Pass = ConstSeasonPass.StoreListingName, PassForNewcomers = ConstSeasonPass.NuPassStoreListingName;

    /// Text key that all paid steps of the endless offer share.
    const string Steps = "Offer_Step";

    /// Period at the end of a season in which its pass is cheaper.
    static readonly TimeSpan LatePassPeriod = TimeSpan.FromDays(5);

    static Assortment? latest;

    readonly Dictionary<string, StoreListingSkuDto> byName;

    Assortment(DateTime day)
    {
        Day = day;
        var storefronts = Offers(day).ToDictionary(static front => front.Key, static front => front.Value.Select(static offer => offer.ToListing()).ToList());
        byName = storefronts.Values.SelectMany(static listings => listings)
            .SelectMany(static listing => new[] { listing, listing.FallbackListing }).OfType<StoreListingSkuDto>()
            .ToDictionary(static listing => listing.Name!);
        Store = new() { StoreFronts = storefronts.ToDictionary(static front => front.Key, static front => Open(front.Key, front.Value)) };
        Version = Messages.VersionOf(Store);
    }

    DateTime Day { get; }
    public StoreDto Store { get; }
    public string Version { get; }
    public IEnumerable<StoreListingSkuDto> Limited => byName.Values.Where(static listing => listing.HasPerCustomerPurchaseLimit);

    public static Assortment At(DateTime now) => latest is { } known && known.Day == now.Date ? known : latest = new(now.Date);

    public StoreListingSkuDto? Find(string? name) => name is null ? null : byName.GetValueOrDefault(name);

    /// Whether the listing is a step of the endless offer, whose steps have to be bought in order.
    public static bool IsStep(StoreListingSkuDto listing) => listing.DisplayDetails?.GetValueOrDefault("displayName") == $"Listing_{Steps}";

    static Dictionary<string, Offer[]> Offers(DateTime day) => new()
    {
        ["DailyRewardContext"] = [new(DailyGift, null, Prices.StoreDailyGift) { IsDaily = true, Tag = "Claim", Picture = "things/present-rose" }],
        [PondOffer.Of(day).Storefront] =
            [.. PondOffer.Of(day).SoldSteps.Select(static sold => new Offer(sold.Listing, sold.Step.Price, sold.Step.Rewards) { Text = Steps })],
        // The game looks up season passes by these names.
        [ConstSeasonPass.StoreFrontName] =
        [
            PassOf(day),
            new(PassForNewcomers, Goods.Diamonds(Prices.PassForNewcomers), Goods.Currency(ConstCurrency.RezozoReveToken, 1)) { Text = "Welcome_Pass" },
        ],
        ["NewUserContext"] =
        [
            new(
                "Starter Pack", Goods.Diamonds(1000), Some("slatted bench, teak"), Some("silver birch"),
                Some("oxeye daisy"), Some("English lavender"), Goods.SeedPackBox(SeedBox.Mixed, 2))
            {
                Text = "First_Garden",
                IsOncePerPlayer = true,
                HasSubtitle = true,
                Tag = "NEW",
                Picture = "things/flower-barrow",
                Background = "#2E7F98",
            },
        ],
        ["BundlesContext"] =
        [
            .. GardenOffers.Of(day),
            new("Terrace", Goods.Coins(3500), Some("flower pot, clay"), Some("potted geranium"), Some("potted lemon"))
            {
                HasTiles = true,
                RegularPrice = PriceOf("flower pot, clay", "potted geranium", "potted lemon"),
                Picture = PictureOf("potted lemon"),
            },
            new("Quiet_Corner", Goods.Coins(3500), Some("slatted bench, teak"), Some("birdbath, limestone"), Some("tulip, red"))
            {
                HasTiles = true,
                Picture = PictureOf("birdbath, limestone"),
            },
            .. CherryWalkOf(day),
        ],
        ["SeedPackBoxContext"] =
        [
            new("Seeds_Meadow", Goods.Coins(2500), Goods.SeedPackBox(SeedBox.Meadow, 1)),
            new("Seeds_Gardener", Goods.Coins(6000), Goods.SeedPackBox(SeedBox.Gardener, 1)),
            new("Seeds_Collector", Goods.Diamonds(4500), Goods.SeedPackBox(SeedBox.Collector, 1)),
            new("Seeds_Discovery", Goods.Diamonds(1200), Goods.SeedPackBox(SeedBox.Discovery, 1)) { IsDaily = true },
        ],
        ["DiamondsContext"] =
        [
            new("Diamonds_Few", Goods.Coins(500), Goods.Diamonds(200)) { IsDaily = true, Picture = "things/gem-heap" },
            new("Diamonds_Pot", Goods.Coins(1800), Goods.Diamonds(800)) { IsDaily = true, Picture = "things/gem-pot" },
            new("Diamonds_Crate", Goods.Coins(6300), Goods.Diamonds(3000)) { IsDaily = true, Picture = "things/gem-crate", Tag = "BEST VALUE" },
        ],
        ["CoinsContext"] =
        [
            new("Coins_First_Purchase", Goods.Diamonds(500), Goods.Coins(1100))
            {
                IsOncePerPlayer = true,
                HasDescription = true,
                Tag = "1ST PURCHASE",
                Picture = "things/coin-heap",
                Then = new("Coins_Few", Goods.Diamonds(500), Goods.Coins(550)) { Picture = "things/coin-heap" },
            },
            new("Coins_Pot", Goods.Diamonds(1500), Goods.Coins(1700)) { Picture = "things/coin-pot" },
            new("Coins_Crate", Goods.Diamonds(5000), Goods.Coins(6000)) { Picture = "things/coin-crate" },
        ],
        // Rewarded videos aren't listings. The game adds them itself.
        ["AdsContext"] = [],
        ["BoostsContext"] =
        [
            new("Boost_skip_to_sprout", Goods.Diamonds(800), Goods.Currency(ConstCurrency.SproutBoost, 1)) { HasSubtitle = true },
            new("Boost_NonDupe", Goods.Diamonds(1200), Goods.Currency(ConstCurrency.GuaranteeNewBoost, 1)) { HasSubtitle = true },
            new("Watering_Cans", Goods.Coins(4000), Goods.Currency(ConstCurrency.WaterCan, 3)),
            new("Water_4", Goods.Coins(800), Goods.Water(4)),
        ],
    };

    /// The monthly season pass. It is cheaper in a season's last days, when less time is left to earn its rewards.
    static Offer PassOf(DateTime day)
    {
        var pass = new Offer(Pass, Goods.Diamonds(Prices.Pass), Goods.Currency(ConstCurrency.RezozoReveToken, 1)) { Text = "Garden_Pass" };
        var end = Season.Of(day).Until;
        return end - day > LatePassPeriod ? pass : pass with { Price = Goods.Diamonds(Prices.LatePass), RegularPrice = pass.Price, Tag = "SALE", Until = end };
    }

    /// Monthly offer that is announced by a letter, and available from then until the end of the month.
    static IEnumerable<Offer> CherryWalkOf(DateTime day)
    {
        if (day.Day < Letter.CherryWalk.Day) yield break;
        yield return new(Letter.CherryWalk.Product, Goods.Diamonds(1650), Some("Yoshino cherry"))
        {
            HasTiles = true, Picture = PictureOf("Yoshino cherry"), Until = day.AddDays(1 - day.Day).AddMonths(1),
        };
    }

    static LineItemAdjustmentDto PriceOf(params string[] things) => Goods.Coins(things.Sum(static thing => Items.Of(thing).Price.Quantity));

    /// Picture of a bundle. The store shows tiles instead, but the screen for designing a garden needs one.
    static string PictureOf(string thing) => $"things/{Items.Of(thing).Slug}";

    /// An item in the quantity that one purchase gives.
    static LineItemAdjustmentDto Some(string thing) => Goods.Item(Items.Of(thing).Id, Prices.PiecesPerPurchase);

    static StoreFrontMappingDto Open(string name, List<StoreListingSkuDto> listings) => new()
    {
        StoreFront = new()
        {
            Name = name,
            Listings = listings.ConvertAll(static listing => new StoreFrontStoreListingDto { Name = listing.Name, StoreListing = listing }),
        },
    };
}
