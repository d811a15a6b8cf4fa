namespace Hollyrest;

public static partial class StringConstants
{
    public static class ChallengeUnlocks
    {
        public static string PlayMoreChallenges => Loc.Get("ChallengeUnlocks_PlayMoreChallenges");
    }
}
