namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Notifications
        {
            /// Hour of the day, like the other times here unless they say otherwise.
            public static int NotifDailyRewardTime => GetConfig("notif_daily_reward_time", 0);
            public static int NotifWeMissYouDaysOld => GetConfig("notif_we_miss_you_days_old", 0);
            public static int NotifWeMissYouTime => GetConfig("notif_we_miss_you_time", 0);

            /// Seconds before a challenge's end at which the player is reminded of it.
            public static int NotifChallengeInProgressAheadTime => GetConfig("notif_challenge_in_progress_ahead_time", 0);
            public static NotificationBlackoutConfigData NotifBlackoutPeriod => GetRecord<NotificationBlackoutConfigData>("notif_local_blackout_times", "{}");
            public static bool NotifDailyRewardEnable => GetConfig("notif_daily_reward_enable", false);
            public static bool NotifWeMissYouEnable => GetConfig("notif_we_miss_you_enable", false);
            public static bool NotifChallengeResultEnable => GetConfig("notif_challenge_result_enable", false);
            public static bool NotifChallengeExpiryEnable => GetConfig("notif_challenge_expiry_enable", false);
            public static bool NotifChallengeSubmitOptinShow => GetConfig("notif_challenge_submit_optin_show", false);
            public static bool NotifDailyRewardOptinShow => GetConfig("notif_daily_reward_optin_show", false);
            public static bool NotifFirstBootOptinShow => GetConfig("notif_first_boot_optin_show", false);
            public static bool NotifChallengeResultsOptinShow => GetConfig("notif_challenge_results_optin_show", false);
            public static bool NotifOptInDiamondRewardEnable => GetConfig("notif_opt_in_diamond_reward_enable", false);
            public static bool NotifDailyRewardStreakEnable => GetConfig("notif_daily_reward_streak_enable", true);
            public static int NotifDailyRewardStreakTime => GetConfig("notif_daily_reward_streak_time", 18);
            public static int NotifDailyRewardStreakMin => GetConfig("notif_daily_reward_streak_min", 2);
            public static string? NotifNufConfig => GetConfig<string?>("notif_nuf", null);
        }
    }
}
