using Report = System.Collections.Generic.Dictionary<string, object?>;

namespace Hollyrest;

/// Analytics record of a vote between two gardens. After a tie, both the winner and the loser are 0.
public sealed record VoteAnalyticsData
{
    public string ChallengeId { get; init; } = "";

    // User ids of the gardens' owners.
    public int TopUser { get; init; }
    public int BottomUser { get; init; }
    public int WinnerUserId { get; init; }
    public int LoserUserId { get; init; }

    /// Index of the pair in its voting round.
    public int VotingStep { get; init; }
    public bool IsLimitVotesRewardReached { get; init; }
    public bool IsSpammer { get; init; }
    public bool IsEquals { get; init; }
    public float WinnerPrevScore { get; init; }
    public float WinnerNewScore { get; init; }
    public float LoserPrevScore { get; init; }
    public float LoserNewScore { get; init; }

    public Report Dict => new()
    {
        ["challenge_id"] = ChallengeId,
        ["top_user"] = TopUser,
        ["bottom_user"] = BottomUser,
        ["winner_user_id"] = WinnerUserId,
        ["loser_user_id"] = LoserUserId,
        ["voting_step"] = VotingStep,
        ["is_limit_votes_reward_reached"] = IsLimitVotesRewardReached,
        ["is_spammer"] = IsSpammer,
        ["is_equals"] = IsEquals,
        ["winner_prev_score"] = WinnerPrevScore,
        ["winner_new_score"] = WinnerNewScore,
        ["loser_prev_score"] = LoserPrevScore,
        ["loser_new_score"] = LoserNewScore,
    };
}
