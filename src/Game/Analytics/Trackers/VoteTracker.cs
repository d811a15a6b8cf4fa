
namespace Tollmere.Analytics;

/// Each choice between two gardens, with what it has changed.
public sealed class VoteTracker : Tracker
{
    /// What the gardens of the round had before.
    readonly Dictionary<int, float> initialScores = [];

    public override void Init()
    {
        Hear(AnalyticsEvent.OnVotePresented, (List<EntryResultData> entries) =>
        {
            initialScores.Clear();
            foreach (var entry in entries) initialScores.TryAdd(entry.UserId, entry.Score);
        });
        Hear(AnalyticsEvent.OnCastVote, (VoteAnalyticsData vote) => Track(vote));
        Hear(AnalyticsEvent.OnVotingEnded, (VoteAnalyticsData vote) => Track(vote));
    }

    void Track(VoteAnalyticsData vote)
    {
        var report = VoteAnalyticsData.Dict;
        report["challenge_id"] = vote.ChallengeId;
        (report["top_user"], report["bottom_user"]) = (vote.TopUser, vote.BottomUser);
        (report["winner_user_id"], report["loser_user_id"]) = (vote.WinnerUserId, vote.LoserUserId);
        report["voting_step"] = vote.VotingStep;
        (report["is_limit_votes_reward_reached"], report["is_spammer"], report["is_equals"]) = (vote.IsLimitVotesRewardReached, vote.IsSpammer, vote.IsEquals);
        bool isKnown = initialScores.TryGetValue(vote.WinnerUserId, out float winner) & initialScores.TryGetValue(vote.LoserUserId, out float loser)
            && vote is { WinnerUserId: not 0, LoserUserId: not 0 };
        (report["winner_prev_score"], report["winner_new_score"]) = isKnown ? (winner, vote.WinnerNewScore) : (0f, 0f);
        (report["loser_prev_score"], report["loser_new_score"]) = isKnown ? (loser, vote.LoserNewScore) : (0f, 0f);
        Send("votes", report);
    }
}
