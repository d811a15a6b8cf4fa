namespace Hollyrest;

public static partial class StringConstants
{
    public static class Leaderboards
    {
        public static string Title => Loc.Get("Leaderboards_Title");
        public static string TopDesigns => Loc.Get("Leaderboards_TopDesigns");
        public static string TopDesignsTitle => Loc.Get("TopDesignsTitle");
        public static string MyFriends => Loc.Get("Leaderboards_MyFriends");
        public static string FriendsList => Loc.Get("Leaderboards_FriendsList");
        public static string TopStarScore => Loc.Get("Leaderboards_TopStarScore");
        public static string TotalStarScore => Loc.Get("Leaderboards_TotalStarScore");
        public static string TopExperience => Loc.Get("Leaderboards_TopExperience");
        public static string TotalExperience => Loc.Get("Leaderboards_TotalExperience");
        public static string RealTreesPlanted => Loc.Get("Leaderboards_RealTreesPlanted");
    }
}
