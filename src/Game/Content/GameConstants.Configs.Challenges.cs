namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        /// Seconds from a challenge's end to its results.
        public static long VoteDuration => GetConfig("voting_time_period_hours", 0L) * Time.Hour;

        /// Who always taps the same side isn't looking.
        public static int MaxVotesOnSamePlace => GetConfig("max_votes_on_same_place", 0);
        public static int MaxRoundsPerPeriod => GetConfig("votecap_max_rounds_per_period", 0);

        /// Marks challenges in voting that the player took part in.
        public static bool ShowSubmittedChallengesBadge => GetConfig("user_submitted_challenge_in_voting_enabled", false);
        public static bool VotingBannerEnabled => GetConfig("voting_banner_enabled", false);
        public static int ChallengeSubmissionsSinceLastVoted => GetConfig("voting_banner_challenges_since_voted", 0);

        /// The first member counts: a thing and how many of it.
        public static string? VotingRewards => GetConfig<string?>("vote_rewards", null);

        /// Voting pays diamonds, too.
        public static bool VoteRewardsOverrideEnabled => GetConfig("vote_rewards_override_enabled", false);

        /// How many gardens of a series it takes for each prize.
        public static List<int> SeriesRewardPlacement => JSONUtils.ToSmallIntList(GetConfig("series_reward_placement", "[4]"));

        public static partial class Challenges
        {
            public static string? DailyChallengeReward => GetConfig<string?>("submit_challenge_rewards_daily", null);
            public static string? ClassicChallengeReward => GetConfig<string?>("submit_challenge_rewards_classic", null);
            public static int ShowEliteChallengeMinimumLevel => GetConfig("elite_challenge_minimum_level_to_show", 8);
            public static int MaxPreviews => GetConfig("max_previews", 0);
            public static int DesignsFetchCount => GetConfig("designs_fetch_count", 50);
            public static bool ReRenderFeature => GetConfig("re_render_feature", false);
        }
    }
}
