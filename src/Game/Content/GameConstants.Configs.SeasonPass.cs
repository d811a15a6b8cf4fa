using Verrow.Common.Constants;

namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        public static partial class SeasonPass
        {
            public static bool FeatureEnabled => GetConfig("season_pass_feature_enabled", false);
            public static int ShowLevel => GetConfig("season_pass_min_level_to_show", 4);
            public static int UnlockLevel => GetConfig("season_pass_min_level", 5);

            public static class NewUserPass
            {
                public static bool FeatureEnabled => GetConfig("new_user_season_pass_feature_enabled", false);
                public static int ShowLevel => GetConfig("new_user_season_pass_min_level_to_show", 4);
                public static int UnlockLevel => GetConfig("new_user_season_pass_min_level", 5);
                public static int PassDuration => GetConfig("new_user_season_pass_duration", 7);
                public static int PassId => GetConfig("new_user_garden_pass_id", 0);
                public static string StoreListingId => GetConfig("new_user_garden_pass_store_listing_id", ConstSeasonPass.NuPassStoreListingName);
            }
        }
    }
}
