using Report = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

/// The choice between two gardens. Where both are equal, nobody has won or lost.
public sealed record VoteAnalyticsData
{
    public string ChallengeId { get; init; } = "";

    // Whose they are.
    public int TopUser { get; init; }
    public int BottomUser { get; init; }
    public int WinnerUserId { get; init; }
    public int LoserUserId { get; init; }

    /// Which pair of the round it was.
    public int VotingStep { get; init; }
    public bool IsLimitVotesRewardReached { get; init; }
    public bool IsSpammer { get; init; }
    public bool IsEquals { get; init; }
    public float WinnerNewScore { get; init; }
    public float LoserNewScore { get; init; }

    public static Report Dict => new()
    {
        ["challenge_id"] = "", ["top_user"] = 0, ["bottom_user"] = 0, ["winner_user_id"] = 0, ["loser_user_id"] = 0, ["voting_step"] = 0,
        ["is_limit_votes_reward_reached"] = false, ["is_spammer"] = false, ["is_equals"] = false,
        ["winner_prev_score"] = 0, ["winner_new_score"] = 0, ["loser_prev_score"] = 0, ["loser_new_score"] = 0,
    };
}
