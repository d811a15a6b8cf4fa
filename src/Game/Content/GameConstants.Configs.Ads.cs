namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Ads
        {
            /// Between a garden and the next screen.
            public static string PostChallengeSubmitAds => GetConfig("ads_placement_post_challenge_submit", """{"Enabled": true,"MinDaySinceInstall": 21,"Frequency": 1}""");
            public static bool RvPostGiftingTreeEnabled => GetConfig("rv_post_gifting_tree_claim", false);
            public static string DefaultAdsConfigString => GetConfig("default_rv_config", "{}");

            /// The setting of each place where there may be one.
            public static Dictionary<string, string> PlacementConfigMap => GetRecord<Dictionary<string, string>>("rv_placements_mapping", "{}");
            public static OfferwallSaleBannerConfigData OfferwallSaleBanner => GetRecord<OfferwallSaleBannerConfigData>("offerwall_sale_banner", "{}");
        }
    }
}
