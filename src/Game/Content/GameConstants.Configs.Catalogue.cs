namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        /// In the tutorial, whoever has handed in fewer gardens than this begins with all things.
        public static string? SortDefaultTabInitialChallenge => GetConfig<string?>("sort_default_tab_initial_challenge", null);

        /// The tab that the item picker opens with: "All", "Owned", "Shop" or "Friends".
        public static string? SortDefaultTab => GetConfig<string?>("sort_default_tab", null);

        /// For so long something counts as new.
        public static int NurseryNewArrivalDays => GetConfig("nursery_new_arrivals_num_days", 0);
        public static bool EnableChallengeBundles => GetConfig("show_bundle_in_challenge_shop", false);
        public static bool EnableOOCBundles => GetConfig("ooc_show_contextual_bundles", false);
        public static bool ExcludeBuyAllBundlesInChallengeShop => GetConfig("show_bundle_in_challenge_shop_exclude_buy_all", false);
        public static bool OwnedBadgeAnimation => GetConfig("owned_badge_animation", false);
        public static string StoreMappingContextOrder => GetConfig("store_mapping_context_order", StoreDisplayDetails.DefaultDisplayDetails);
    }
}
