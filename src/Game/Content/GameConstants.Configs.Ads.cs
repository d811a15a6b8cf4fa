using Verrow.Common.Configuration;

namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Ads
        {
            /// JSON with the conditions for an interstitial ad after the player has submitted a garden.
            public static string PostChallengeSubmitAds =>
                GetConfig("ads_placement_post_challenge_submit", """{"Enabled": true,"MinDaySinceInstall": 21,"Frequency": 1}""");

            /// Whether the player can buy something that turns these ads off.
            public static bool CanBeTurnedOff => GetConfig("ads_can_be_turned_off", false);

            public static bool RvPostGiftingTreeEnabled => GetConfig("rv_post_gifting_tree_claim", false);

            /// Player level from which on a bonus video is offered after a reward.
            public static int BonusMinLevel => GetRecord<BonusVideoConfigData>("rv_post_challenge_submit", """{"min_level":5}""").MinLevel;

            /// Maps ad placements to the keys of their settings.
            static Dictionary<string, string> PlacementConfigMap => GetRecord<Dictionary<string, string>>("rv_placements_mapping", "{}");

            const string Shared = "default_rv_config";

            /// Returns the key of a placement's setting. Placements without their own setting share a default.
            public static string GetSettingKey(string placement) => PlacementConfigMap.GetValueOrDefault(placement, Shared);

            public static AdsPlacementConfigData GetPlacement(string placement)
            {
                string own = GetSettingKey(placement);
                if (GetConfig(own, "").Length > 0) return GetRecord<AdsPlacementConfigData>(own, "{}");
                Log.LogError($"empty json in {own}", Log.Channel.Ads);
                return GetRecord<AdsPlacementConfigData>(Shared, "{}");
            }

            public static OfferwallSaleBannerConfigData OfferwallSaleBanner => GetRecord<OfferwallSaleBannerConfigData>("offerwall_sale_banner", "{}");
        }
    }
}
