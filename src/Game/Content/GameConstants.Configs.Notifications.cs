namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Notifications
        {
            /// Hour of the day, like the other times here unless they say otherwise.
            public static int NotifDailyRewardHour => GetConfig("notif_daily_reward_time", 0);
            public static int NotifWeMissYouAfterDays => GetConfig("notif_we_miss_you_days_old", 0);
            public static int NotifWeMissYouHour => GetConfig("notif_we_miss_you_time", 0);

            /// Seconds before a challenge's end at which the player is reminded of it.
            public static int NotifChallengeInProgressAheadSeconds => GetConfig("notif_challenge_in_progress_ahead_time", 0);
            public static NotificationBlackoutConfigData NotifBlackoutPeriod => GetRecord<NotificationBlackoutConfigData>("notif_local_blackout_times", "{}");
            public static bool NotifDailyRewardEnabled => GetConfig("notif_daily_reward_enable", false);
            public static bool NotifWeMissYouEnabled => GetConfig("notif_we_miss_you_enable", false);
            public static bool NotifChallengeResultEnabled => GetConfig("notif_challenge_result_enable", false);
            public static bool NotifChallengeExpiryEnabled => GetConfig("notif_challenge_expiry_enable", false);
            public static bool NotifChallengeSubmitOptInEnabled => GetConfig("notif_challenge_submit_optin_show", false);
            public static bool NotifDailyRewardOptInEnabled => GetConfig("notif_daily_reward_optin_show", false);
            public static bool NotifFirstBootOptInEnabled => GetConfig("notif_first_boot_optin_show", false);
            public static bool NotifChallengeResultsOptInEnabled => GetConfig("notif_challenge_results_optin_show", false);
            public static bool NotifOptInDiamondRewardEnabled => GetConfig("notif_opt_in_diamond_reward_enable", false);
            public static bool NotifDailyRewardStreakEnabled => GetConfig("notif_daily_reward_streak_enable", true);
            public static int NotifDailyRewardStreakHour => GetConfig("notif_daily_reward_streak_time", 18);
            public static int NotifDailyRewardMinStreak => GetConfig("notif_daily_reward_streak_min", 2);
            public static string? NotifNufConfig => GetConfig<string?>("notif_nuf", null);
        }
    }
}
