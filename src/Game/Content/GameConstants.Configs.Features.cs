namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Sharing
        {
            public static bool ShareChallengeAsAnimation => GetConfig("share_challenge_as_animation", false);

            /// "enabled" and "cooldownDays", as they are when somebody first asks.
            public static Dictionary<string, int> Share5StarDesign =>
                field ??= GetRecord<Dictionary<string, int>>("share_5star_design", """{"enabled": 1,"cooldownDays": 7}""");
        }

        public static partial class ItemDisplay
        {
            /// <inheritdoc cref="Sharing.Share5StarDesign"/>
            public static LimitedItemShowExpiryTimeData LimitedItemShowExpiryTime =>
                field ??= GetRecord<LimitedItemShowExpiryTimeData>("limited_item_show_expiry_time", """{"enabled":true,"minDaysToShow":3}""");

            /// Sets of items that count in one garden.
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

            /// Minutes before its end.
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
