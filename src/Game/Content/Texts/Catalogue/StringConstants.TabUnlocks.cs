namespace Hollyrest;

public static partial class StringConstants
{
    public static class TabUnlocks
    {
        public static string PlayMoreChallenges => Loc.Get("TabUnlocks_PlayMoreChallenges");
        public static string Achievements => Loc.Get("TabUnlocks_Achievements");
        public static string Leaderboards => Loc.Get("TabUnlocks_Leaderboards");
        public static string Voting => Loc.Get("TabUnlocks_Voting");
        public static string Nursery => Loc.Get("TabUnlocks_Nursery");
    }
}
