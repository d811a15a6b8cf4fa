namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        /// Tutorial: the item picker opens with all items until the player has submitted this many gardens.
        public static string? SortDefaultTabInitialChallenge => GetConfig<string?>("sort_default_tab_initial_challenge", null);

        /// The tab that the item picker opens with: "All", "Owned", "Shop" or "Friends".
        public static string? SortDefaultTab => GetConfig<string?>("sort_default_tab", null);

        public static int NurseryNewArrivalDays => GetConfig("nursery_new_arrivals_num_days", 0);
        public static bool EnableChallengeBundles => GetConfig("show_bundle_in_challenge_shop", false);
        public static bool EnableOOCBundles => GetConfig("ooc_show_contextual_bundles", false);
        public static bool ExcludeBuyAllBundlesInChallengeShop => GetConfig("show_bundle_in_challenge_shop_exclude_buy_all", false);
        public static bool OwnedBadgeAnimation => GetConfig("owned_badge_animation", false);
        public static string StoreMappingContextOrder => GetConfig("store_mapping_context_order", StoreDisplayDetails.DefaultDisplayDetails);
    }
}
