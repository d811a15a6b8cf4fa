namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class LoginRewards
        {
            public static bool UseGiftingTree => GetConfig("use_gifting_tree_for_daily_reward", false);
            public static bool ResortClaimedGiftingTree => GetConfig("resort_claimed_gifting_tree", false);
            public static bool ResetOnStreakBreak => GetConfig("gifting_tree_reset_on_streak_break", true);
            public static ShowGiftingTreeFirstSessionOfDayConfigData ShowPopupFirstSessionOfDay =>
                GetMergedRecord<ShowGiftingTreeFirstSessionOfDayConfigData>("gifting_tree_at_first_session_of_day", """{"MinLevel":4,"Enabled":false}""");
        }
    }
}
