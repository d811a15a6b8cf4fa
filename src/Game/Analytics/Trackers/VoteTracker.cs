
namespace Tollmere.Analytics;

/// Reports each vote, with the scores of both gardens before and after it.
public sealed class VoteTracker : Tracker
{
    /// Scores before the voting round, by user id.
    readonly Dictionary<int, float> initialScores = [];

    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnVotePresented, (List<EntryResultData> entries) =>
        {
            initialScores.Clear();
            foreach (var entry in entries) initialScores.TryAdd(entry.UserId, entry.Score);
        });
        ListenTo(AnalyticsEvent.OnCastVote, (VoteAnalyticsData vote) => Track(vote));
        ListenTo(AnalyticsEvent.OnVotingEnded, (VoteAnalyticsData vote) => Track(vote));
    }

    void Track(VoteAnalyticsData vote)
    {
        bool isKnown = initialScores.TryGetValue(vote.WinnerUserId, out float winner) & initialScores.TryGetValue(vote.LoserUserId, out float loser)
            && vote is { WinnerUserId: not 0, LoserUserId: not 0 };
        var told = isKnown
            ? vote with { WinnerPrevScore = winner, LoserPrevScore = loser }
            : vote with { WinnerPrevScore = 0, WinnerNewScore = 0, LoserPrevScore = 0, LoserNewScore = 0 };
        Send("votes", told.Dict);
    }
}
