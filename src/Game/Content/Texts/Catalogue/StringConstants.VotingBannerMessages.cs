namespace Hollyrest;

public static partial class StringConstants
{
    public static class VotingBannerMessages
    {
        public static string LetsVote => Loc.Get("VotingBannerMessages_LetsVote");
        public static string ChooseYourFavourite => Loc.Get("VotingBannerMessages_ChooseYourFavourite");
        public static string ChallengeYouEntered => Loc.Get("VotingBannerMessages_ChallengeYouEntered");
        public static string EarnCoinsAndDiamonds =>
            Loc.Get(GameConstants.Configs.VoteRewardsOverrideEnabled ? "VotingBannerMessages_EarnCoinsAndDiamonds" : "VotingBannerMessages_EarnCoins");
        public static List<string> MessagesList => [EarnCoinsAndDiamonds, LetsVote, ChooseYourFavourite];
    }
}
