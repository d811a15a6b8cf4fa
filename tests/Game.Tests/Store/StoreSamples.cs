using System.Globalization;
using Hollyrest;
using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Dtos;

sealed class StoreSamples : Samples
{
    static readonly StoreListingSkuDto garden = Sell("Listing_Garden_2", 6800, Things(5), ("image", "maple"));
    static readonly StoreListingSkuDto tiles = Sell("Listing_Terrace", 3500, Things(3), ("bundleUseTileUI", "true"));

    public StoreSamples()
    {
        garden.OriginalListing = Sell("", 9700, []);
        tiles.OriginalListing = Sell("", 3900, []);
        Add("StoreTitle", "Diamonds", ("long", "Gute Dinge für kleine und große Gärten"));
        Add("StoreBundleTileItem", new StoreBundleTileItemData(new(Table.Item, 1, 5), StoreBundleTileItemSize.Large),
            ("small", new StoreBundleTileItemData(new(Table.Currency, Currency.Diamonds, 12_500), StoreBundleTileItemSize.Small)));
        Add("StoreButtonBundle", () => Item(garden),
            ("colour", () => Item(garden, ("backgroundHex", "#2E7F98"), ("displaySubtitle", "Everything for a first corner"), ("referencePricePointText", "−30%"))),
            ("tiles", () => Item(tiles, ("backgroundHex", "#2E7F98"))),
            ("tiles on sale", () => OnSale(tiles)),
            ("cheaper tiles", () => Item(tiles, ("referencePricePointText", "−11%"))),
            ("many", () => Item(Sell("Listing_Quiet_Corner", 18_000, Things(10), ("bundleUseTileUI", "true")))),
            ("sale", () => Item(garden, ("saleLabel", "SALE"), ("referencePricePointText", "−30%"), ("end", In(TimeSpan.FromMinutes(300.5))))));
        Add("NurseryHorizontalScroll", () => new NurseryHorizontalScroll.LayoutData([Item(garden), Item(tiles)]));
        Add("ChallengeBundleButton", () => Offer(Item(garden, ("referencePricePointText", "−30%"))),
            ("sale", () => Offer(OnSale(garden))),
            ("long", () => Offer(Item(Sell("Alles für einen großen Garten über dem Hafen", 128_000, Things(9), ("image", "harbour"))))));
        Add("StoreButtonCurrency", () => Item(Diamonds),
            ("coins", () => Item(Sell("Coins_20000", 5000, [Amount(Currency.Coins, 20_000)], ("image", "coins"), ("saleLabel", "BEST VALUE")))),
            ("first", () => Item(Diamonds, ("saleLabel", "1ST PURCHASE"))),
            ("sale", () => OnSale(Diamonds)));
        Add("StoreButtonDailyReward", () => Item(Gift), ("taken", () => Taken(Item(Gift))));
        Add("StoreButtonSeedPackBox", () => Item(Seeds), ("sale", () => OnSale(Seeds)));
        Add("StorePopup", Store, ("empty", static () => new CompositeStoreData("Empty") { Enabled = true }));
        Add("OutOfCurrencyPopup", () => Lacking(Currency.Diamonds, 250),
            ("too much", () => Lacking(Currency.Diamonds, 90_000)),
            ("coins", () => Lacking(Currency.Coins, 300)));
        Add("BundleInfoPopup", () => Bundle(BundleInfoPopup.PopupState.ShowcaseItems),
            ("confirm", () => Bundle(BundleInfoPopup.PopupState.ConfirmPurchase)),
            ("bought", () => Bundle(BundleInfoPopup.PopupState.GrantRewards)));
    }

    static StoreListingSkuDto Diamonds => Sell("Diamonds_100", 1000, [Amount(Currency.Diamonds, 100)], ("image", "gems"));
    static StoreListingSkuDto Seeds => Sell("Listing_Seeds_Gardener", 2000, [new() { CommodityKey = "7_1", Quantity = 1 }], ("image", "seeds"));
    public static StoreListingSkuDto Boost => Sell("Listing_Boost_NonDupe", 1200, [Amount(Currency.GuaranteeNew, 1)], ("displaySubtitle", "Listing_Boost_NonDupe_Subtitle"));
    static StoreListingSkuDto Gift => Sell("Listing_Daily_Reward", 0, [Amount(Currency.Coins, 500)], ("image", "present"), ("saleLabel", "Free"));

    static StoreListingSkuDto Sell(string name, long coins, List<LineItemAdjustmentDto> goods, params (string Key, string Value)[] details) => new()
    {
        Name = name,
        Debit = new() { Adjustments = coins > 0 ? [Amount(Currency.Coins, coins)] : [] },
        Credit = new() { Adjustments = goods },
        DisplayDetails = details.Append(("displayName", name)).ToDictionary(static one => one.Item1, static one => one.Item2),
    };

    static LineItemAdjustmentDto Amount(int currency, long count) => new() { CommodityKey = $"{Table.Currency}_{currency}", Quantity = count };
    static List<LineItemAdjustmentDto> Things(int count) =>
        [.. Enumerable.Range(1, count).Select(static id => new LineItemAdjustmentDto { CommodityKey = $"{Table.Item}_{id}", Quantity = 5 })];
    static string In(TimeSpan time) => Stage.Loop.UtcNow.Add(time).ToString("O", CultureInfo.InvariantCulture);

    static StoreItemData Item(StoreListingSkuDto listing, params (string Key, string Value)[] details)
    {
        var shown = new StoreListingSkuDto
        {
            Name = listing.Name,
            Debit = listing.Debit,
            Credit = listing.Credit,
            OriginalListing = listing.OriginalListing,
            DisplayDetails = new(listing.DisplayDetails!),
        };
        foreach (var (key, value) in details) shown.DisplayDetails[key] = value;
        return new StoreItemData().Set(shown, null);
    }

    /// A store item with every optional part of a price: sale label, discount, original price and end of the sale.
    public static StoreItemData OnSale(StoreListingSkuDto listing)
    {
        listing.OriginalListing ??= Sell("", listing.Debit!.Adjustments![0].Quantity * 3 / 2, []);
        return Item(listing, ("saleLabel", "SALE"), ("referencePricePointText", "−33%"), ("end", In(TimeSpan.FromMinutes(885.5))));
    }

    static StoreItemData Taken(StoreItemData item)
    {
        (item.PurchaseLimit, item.PurchaseCount, item.RefreshTime) = (1, 1, Tollmere.Time.Now + 5 * Tollmere.Time.Hour + 30);
        return item;
    }

    static CompositeStoreData Store() => Fill(StoreLayoutReader.Read("MainShop"),
        ("DailyRewardContext", [Gift]),
        ("NewUserContext", []),
        ("BundlesContext", [garden, tiles]),
        ("DiamondsContext", [Diamonds, Diamonds, Diamonds]),
        ("CoinsContext", []),
        ("BoostsContext", []),
        ("AdsContext", []));

    static CompositeStoreData Fill(List<Dictionary<string, object?>> order, params (string Context, StoreListingSkuDto[] Listings)[] shelves)
    {
        var store = new CompositeStoreData("Sample") { Enabled = true };
        store.Set([.. shelves.Select(static shelf => Front(shelf.Context, shelf.Listings))], order);
        return store;
    }

    static StoreFrontData Front(string context, StoreListingSkuDto[] listings)
    {
        var front = new StoreFrontDto { Listings = [.. listings.Select(static listing => new StoreFrontStoreListingDto { StoreListing = listing })] };
        return new StoreFrontData(context).Set(new() { StoreFront = front }, new Dictionary<string, int>())!;
    }

    static OOCStoreData Lacking(int currency, long count) => new(
        new() { Costs = [new(Table.Currency, currency, count)], Rewards = [new(Table.Item, 1, 5)] },
        Fill(StoreLayoutReader.Read("OOCShop"), ("DiamondsContext", [Diamonds, Diamonds])));

    static ChallengeBundleButtonData Offer(StoreItemData bundle) => new(new ItemData { Name = "Daisy" }, bundle) { ArrowPosition = -190 };

    static BundleInfoPopupData Bundle(BundleInfoPopup.PopupState state) => new() { StoreItemData = Item(garden), PopupState = state, BundleNameAsTitle = true };
}
