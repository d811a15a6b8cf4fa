using Verrow.Common.Configuration;

namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Friends
        {
            public static bool FeatureEnabled => GetConfig("friends_feature_enable", true);
            public static int BorrowingShowLevel => GetConfig("borrowing_min_level_to_show", 6);
            public static int BorrowingBorrowLevel => GetConfig("borrowing_min_level_to_borrow", 8);
            public static int LeaderboardShowLevel => GetConfig("friends_leaderboard_level_to_show", 4);
            public static int LeaderboardInviteLevel => GetConfig("friends_leaderboard_level_to_invite", 5);
            public static BorrowingConfigData Borrowing => GetRecord<BorrowingConfigData>("borrowing_settings", Clubs.BorrowSettings);
            public static int FriendsSoftCap => GetConfig("friends_soft_cap", 100);
        }
    }
}
