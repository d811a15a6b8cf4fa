namespace Hollyrest;

public static partial class GameConstants
{
    public static class StoreValues
    {
        public const string MainShop = "MainShop";

        /// The shop that opens when the player can't afford something: out of currency.
        public const string OOCShop = "OOCShop";

        /// Colours of sale labels, by the server's text.
        public static readonly IReadOnlyDictionary<string, Color> SaleColors = new Dictionary<string, Color>
        {
            [""] = Color.White,
            ["NEW"] = Colors.NewBundlePurple,
            ["SALE"] = Colors.SaleBundleRed,
            ["POPULAR"] = Colors.PopularBundleBlue,
            ["BEST VALUE"] = Colors.LumbrelYellow,
            ["LIMITED"] = Colors.LumbrelYellow,
            ["FREE"] = Colors.SaleBundleRed,
            ["1ST PURCHASE"] = Colors.FirstPurchaseRed,
        };

        public static string GetSaleLabel(string sale) => sale switch
        {
            "" => "",
            "BEST VALUE" => Loc.Get("StoreListings_BestValue"),
            "1ST PURCHASE" => Loc.Get("StoreListings_FirstPurchase"),
            _ => Loc.Get("StoreListings_" + sale[..1] + sale[1..].ToLowerInvariant()),
        };
    }

    public static class StoreDisplayDetails
    {
        /// Default layout of the stores, from top to bottom. A remote setting can replace it.
        public const string DefaultDisplayDetails = """
            {
              "MainShop": [
                { "selector": "Bundles" },
                { "title": "Bundles", "show": false }, { "layout": "columns", "count": 1 },
                { "context": "DailyRewardContext" }, { "context": "NewUserContext" }, { "context": "BundlesContext" },
                { "selector": "Currency" },
                { "title": "Diamonds", "show": true }, { "layout": "columns", "count": 3 }, { "context": "DiamondsContext" },
                { "title": "Coins", "show": true }, { "layout": "columns", "count": 3 }, { "context": "CoinsContext" },
                { "title": "Boost", "show": true }, { "layout": "columns", "count": 2 }, { "context": "BoostsContext" },
                { "selector": "Free", "titleLabel": "Earn Diamonds" },
                { "layout": "columns", "count": 2 }, { "context": "AdsContext" }
              ],
              "OOCShop": [
                { "title": "Diamonds", "show": false }, { "layout": "columns", "count": 3 }, { "context": "DiamondsContext" }
              ]
            }
            """;
    }
}
