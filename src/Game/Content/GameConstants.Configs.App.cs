namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        // Web pages that the game opens in the browser. Most defaults are pages of the game's own server.
        public static string TermsOfServiceURL => GetConfig("terms_of_service_url", Page("terms"));
        public static string PrivacyPolicyURL => GetConfig("privacy_policy_url", Page("privacy"));
        public static string AboutAdsURL => GetConfig("about_ads_url", "https://optout.aboutads.info");
        public static string NetworkadvertisingURL => GetConfig("ads_info_url", "https://optout.networkadvertising.org");
        public static string GlobalPrivacyPolicyURL => GetConfig("global_privacy_policy_url", "https://globalprivacycontrol.org");
        public static string AndroidAppURL => GetConfig("android_app_url", Page("update"));
        public static string DeleteAccount => GetConfig("delete_account", Page("delete"));
        public static string PlantPagesURL => GetConfig("plant_pages_url", $"{EnvironmentSettings.Server}/pages/plants/");

        /// Whether the game asks for the player's consent before it collects data.
        public static bool IsGDPR => GetConfig("is_GDPR", false);

        // Graphics quality: levels range from 0 to 5.
        public static int MinQualitySetting => GetConfig("minQualitySetting", 3);
        public static int MinFPSThreshold => GetConfig("minFPSThreshold", 15);
        public static bool AutoQualityEnabled => GetConfig("quality_and_feature", true);
        public static int MinQualityForRenderTexture => GetConfig("minQualityForRenderTexture", 2);
        public static int RenderResolution => GetConfig("renderResolution", 1024);
        public static int WindQualityLevelThreshold => GetConfig("windQualityLevelThreshold", 4);

        public static int NotifOptInDiamondRewardAmount => GetConfig("notif_opt_in_diamond_reward_amount", 0);

        public static string Page(string name) => $"{EnvironmentSettings.Server}/pages/{name}?language={GlobalData.FullLanguageCode}";

        /// Disk clean-up: the share of the oldest files that is deleted when a player returns after ExtendedLeaveThreshold days.
        public static float BulkFileClearThreshold => GetConfig("bulk_file_clear_divisor", 0.3f);
        public static int ExtendedLeaveThreshold => GetConfig("extended_leave_threshold", 7);
        public static string? IOSAppURL => GetConfig<string?>("ios_app_url", null);
        public static string? ShareUniversalLinkURL => GetConfig<string?>("share_universal_link_url", null);
        public static bool RateAppEnabled => GetConfig("rate_app_enabled", true);
        public static RateAppConfigData RateAppTriggerLevels =>
            GetRecord<RateAppConfigData>("rate_app_trigger_levels", """{"PlayerLevels":["5","10","15","20"]}""");
        public static float RateAppTriggerChallengeScore => GetConfig("rate_app_trigger_challenge_score", 5f);
        public static int RateAppFrequencyDays => GetConfig("rate_app_frequency_days", 14);
        public static int RateAppiOSLimitPerYear => GetConfig("rate_app_ios_limit_per_year", 3);
        public static string RateAppSurveyUrl => GetConfig("rate_app_survey_url", Page("survey"));
        public static string RateAppiOSStoreUrl => GetConfig("rate_app_ios_store_url", Page("store"));
        public static string RateAppAndroidStoreUrl => GetConfig("rate_app_android_store_url", Page("store"));
        public static bool RateAppTriggerLevelsEnabled => GetConfig("rate_app_trigger_levels_enabled", true);
        public static bool RateAppTriggerChallengeScoreEnabled => GetConfig("rate_app_trigger_challenge_score_enabled", true);
        public static string? SyncContactsReward => GetConfig<string?>("sync_contacts_reward", null);
        public static bool SpriteSheetOverride => GetConfig("spritesheet_override", false);
        public static int SpriteSheetAssetID => GetConfig("spritesheet_asset_id", 28504);
        public static bool OtpShowUserProfileTab => GetConfig("otp_show_user_profile_tab", true);
        public static bool OtpShowUserTreesTab => GetConfig("otp_show_user_trees_tab", false);
        public static bool OtpShowOtherUserTreesTab => GetConfig("otp_show_other_user_trees_tab", true);
        public static bool OtpClaimedShare => GetConfig("otp_claimed_share", true);

        /// Links to web pages below the leaderboards and the list of friends.
        public static List<SocialLinkButton.Data> SocialLinks => GetRecord<List<SocialLinkButton.Data>>("social_links",
            """
            [
              {"label":"SocialLinks_Seeds","link":"trading","imageId":19021},
              {"label":"SocialLinks_Wood","link":"wood","imageId":1040},
              {"label":"SocialLinks_Boxes","link":"chances","imageId":19014}
            ]
            """);

        public static string OtpWoodUrl => GetConfig("otp_wood_url", Page("wood"));
        public static bool TitleFeature => GetConfig("title_feature", true);
        public static bool IosQuality => GetConfig("quality_ios_feature", true);
        public static string? SharedShaderFile => GetConfig<string?>("shader_file", null);
    }
}
