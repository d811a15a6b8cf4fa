namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Gifting
        {
            public static bool FeatureEnabled => GetConfig("gifting_feature_enable", true);
            public static string? WheelRewards => GetConfig<string?>("friend_wheel_rewards", null);

            /// Rewards of the wheel until the player has spun it in the tutorial.
            public static string? WheelRewardsNUF => GetConfig<string?>("nuf_friend_wheel_rewards", null);
            public static int RequiredLevel => GetConfig("friends_gifting_min_level", 6);

            /// Hour of the day at which the player can spin the wheel again.
            public static int WheelSpinResetHour => GetConfig("gifting_wheel_spin_reset", 24);
            public static string ChallengeRewards => GetConfig("friends_gifting_challenge_reward_settings",
                """{"DailyGiftReward": 1,"ClassicGiftReward": 1,"SeriesGiftReward": 1,"EliteGiftReward": 1}""");
            public static int BlueNotifReminderThreshold => GetConfig("friend_gifts_bluenotif_reminder_threshold", 6);
        }
    }
}
