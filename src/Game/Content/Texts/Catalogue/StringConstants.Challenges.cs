namespace Hollyrest;

public static partial class StringConstants
{
    public static class Challenges
    {
        public static string LiveChallenges => Loc.Get("LiveChallenges");
        public static string InVoting => Loc.Get("InVoting");
        public static string ClosedChallenges => Loc.Get("ClosedChallenges");
        public static string Closed => Loc.Get("ChallengeClosed");
        public static string TimeExpired => Loc.Get("ChallengeTimeExpired");
        public static string ChallengeAboutToEnd => Loc.Get("ChallengeAboutToEnd");
        public static string NextChallengeIn => Loc.Get("NextChallengeIn");
        public static string YouCompletedAllChallenges => Loc.Get("YouCompletedAllChallenges");
        public static string ChallengeResults => Loc.Get("ChallengeResults");
        public static string GreatDesign => Loc.Get("Challenges_GreatDesign");
        public static string InVotingSoon => Loc.Get("Challenges_InVotingSoon");
        public static string GardenHasChanged => Loc.Get("Challenges_GardenHasChanged");
        public static string YouEarned => Loc.Get("YouEarned");
    }
}
