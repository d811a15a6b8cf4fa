namespace Hollyrest;

public static partial class GameConstants
{
    public static partial class Configs
    {
        /// Seconds from a challenge's end to its results.
        public static long VoteDuration => GetConfig("voting_time_period_hours", 0L) * Time.Hour;

        /// Number of votes in a row with the same button after which the game assumes that the player isn't looking, and shows a reminder.
        public static int MaxVotesOnSamePlace => GetConfig("max_votes_on_same_place", 0);
        public static int MaxRoundsPerPeriod => GetConfig("votecap_max_rounds_per_period", 0);

        /// Marks challenges in voting that the player took part in.
        public static bool ShowSubmittedChallengesBadge => GetConfig("user_submitted_challenge_in_voting_enabled", false);
        public static bool VotingBannerEnabled => GetConfig("voting_banner_enabled", false);
        public static int ChallengeSubmissionsSinceLastVoted => GetConfig("voting_banner_challenges_since_voted", 0);

        /// JSON such as {"1_1":7}, commodities and their amounts. The server pays all of them; the game shows only the first.
        public static string? VotingRewards => GetConfig<string?>("vote_rewards", null);

        /// Whether voting pays diamonds in addition to coins.
        public static bool VoteRewardsOverrideEnabled => GetConfig("vote_rewards_override_enabled", false);

        /// Number of gardens in a series that the player has to submit for each of its prizes.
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
