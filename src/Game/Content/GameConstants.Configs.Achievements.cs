namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Achievements
        {
            public static bool LeaderboardsEnable => GetConfig("leaderboards_enabled", false);
            public static bool AchievementsEnable => GetConfig("achievements_enabled", false);
            public static bool Show0PercentAchievements => GetConfig("show_0percent_achievements", false);
            public static bool ProgressToasterEnable => GetConfig("achievement_progress_toaster", false);
            public static int MaxProgressLeftToShowToaster => GetConfig("max_progress_left_to_show_toaster", 5);

            /// The toaster shows when at most this much is missing, in stars.
            public static float MaxProgressLeftToShowStarScoreToaster => GetConfig("max_progress_left_to_show_star_score_toaster", 0.05f);
            public static int AchievementsLevelUnlocked => GetConfig("achievement_level_unlocked", 4);
            public static int AchievementsFirstPageThreshold => GetConfig("achievements_first_page_threshold", 10);
            public static AchievementToastConfigData AchievementToast =>
                GetMergedRecord<AchievementToastConfigData>("achievements_toast_settings", """{"Duration":3,"Max":3}""");
            public static InviteAchievementInStoreConfigData ShowInviteAchievementInStore =>
                GetRecord<InviteAchievementInStoreConfigData>("show_invite_achievement_in_store", """{"Enabled": true,"LevelThreshold": 5}""");

            /// JSON with the priority of each group of achievements in the list. The highest number comes first.
            public static string AchievementOrderJson =>
                GetConfig("achievement_order", """{"Claimable": 5,"Timed": 4,"FriendInvite": 3,"Standard": 2,"Completed": 1}""");
        }
    }
}
