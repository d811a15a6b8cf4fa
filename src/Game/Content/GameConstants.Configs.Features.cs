namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Sharing
        {
            public static bool ShareChallengeAsAnimation => GetConfig("share_challenge_as_animation", false);

            /// Keys are "enabled", which is 0 or 1, and "cooldownDays". Cached until the process ends, even if the server changes the setting.
            public static Dictionary<string, int> Share5StarDesign =>
                field ??= GetRecord<Dictionary<string, int>>("share_5star_design", """{"enabled": 1,"cooldownDays": 7}""");
        }

        public static partial class ItemDisplay
        {
            /// Cached until the process ends, even if the server changes the setting.
            public static LimitedItemShowExpiryTimeData LimitedItemShowExpiryTime =>
                field ??= GetRecord<LimitedItemShowExpiryTimeData>("limited_item_show_expiry_time", """{"enabled":true,"minDaysToShow":3}""");

            /// Highest rank, counted from 0, at which an item set is active. With 3, four sets can be.
            public static int MaximumActiveSets => GetConfig("maximum_active_sets", 3);
        }

        public static partial class EndlessOffer
        {
            public static bool FeatureEnabled => GetConfig("endless_offer_feature_enable", false);
        }

        public static partial class Coop
        {
            public static bool FeatureEnabled => GetConfig("coop_feature_enable", true);
            public static int MinLevel => GetConfig("coop_min_level", 5);
            public static int EventEndedGracePeriodDays => GetConfig("coop_event_ended_grace_period_days", 3);

            /// Minutes before the event's end from which on the game warns the player.
            public static int ExpiryTimeAlertMin => GetConfig("coop_expiry_time_alert_min", 30);
            public static int CoopTokenThresholdForReminder => GetConfig("coop_token_threshold_for_reminder", 20);
            public static bool DeeplinkEnabled => GetConfig("coop_deeplink_enabled", false);
        }

        public static partial class ItemSet
        {
            public static bool FeatureEnabled => GetConfig("item_set_recommender_enabled", false);
        }
    }
}
