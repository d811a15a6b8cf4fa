using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Constants;
using Verrow.Common.Dtos;
using Verrow.Common.Vote;

namespace Hollyrest;

public static class VoteServices
{
    public static Task<Response<GetVotingPairsResponse>> GetVotingPairs() => KinloftAPI.Get<GetVotingPairsResponse>("verrow-vote/voting-pairs");

    /// The entries stand in pairs, in the order in which the player saw them; a vote is the better one of its pair, or null when both were equal.
    public static Task<Response<SubmitVoteResponse>> SubmitVotes(
        List<EntryResultData> entries, List<EntryResultData?> votes, AnalyticsEventDto? analyticsData = null) =>
        KinloftAPI.Post<SubmitVoteResponse>("verrow-vote/submit-votes", new SubmitVoteRequest
        {
            VotingPairs = [.. votes.Select((vote, i) => ToDto(entries[2 * i], entries[2 * i + 1], vote))], AnalyticsData = analyticsData,
        });

    static SubmitVoteDto ToDto(EntryResultData first, EntryResultData second, EntryResultData? vote) => new()
    {
        EntryIdA = first.EntryId, EntryIdB = second.EntryId,
        Vote = vote?.EntryId is null ? ConstVoting.Equal : vote == first ? ConstVoting.EventA : vote == second ? ConstVoting.EventB : ConstVoting.Equal,
    };
}
