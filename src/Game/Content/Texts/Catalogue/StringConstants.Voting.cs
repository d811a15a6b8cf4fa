namespace Hollyrest;

public static partial class StringConstants
{
    public static class Voting
    {
        public static string YouHaveEarned => Loc.Get("YouHaveEarned");
        public static string StartVoting => Loc.Get("Start_Voting");
        public static string VotingRoundComplete => Loc.Get("VotingRoundComplete");
        public static string WelcomeToVoting => Loc.Get("Voting_WelcomeToVoting");
        public static string WelcomeToVotingBodySingle => Loc.Get("Voting_WelcomeToVotingBodySingle");
        public static string WelcomeToVotingBodyDual => Loc.Get("Voting_WelcomeToVotingBodyDual");
        public static string VotingMattersPopupTitle => Loc.Get("Voting_VotingMattersPopupTitle");
        public static string VotingMattersPopupBody => Loc.Get("Voting_VotingMattersPopupBody");
        public static string VotingEndedPopupNextRewardsIn => Loc.Get("Voting_VotingEndedPopupNextRewardsIn");
        public static string VotingEarnedMaxVotingRewards => Loc.Get("Voting_VotingEarnedMaxVotingRewards");
        public static string NextVotingRewards => Loc.Get("Voting_NextVotingRewards");
        public static string YouEnteredThisChallenge => Loc.Get("YouEnteredThisChallenge");
        public static string AndMore => Loc.Get("AndMore");
        public static string Equal => Loc.Get("Voting_Equal");
    }
}
