namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class Clubs
        {
            public static bool FeatureEnabled => GetConfig("clubs_feature_enabled", false);
            public static int ShowLevel => GetConfig("clubs_min_level_to_show", 8);
            public static int JoinLevel => GetConfig("clubs_min_level_to_join", 10);
            public static int MaxMembers => GetConfig("clubs_maximum_members", 20);
            public static string BorrowSettings => GetConfig("borrowing_settings",
                """{"BorrowingReward": 1000,"BorrowingUsesPerItem": 1,"BorrowingAmountPerDay": 1,"BorrowingResetTimeHour": 0}""");
            public static string ClubsFAQLink => GetConfig("clubs_faq_link", Page("clubs"));
        }
    }
}
