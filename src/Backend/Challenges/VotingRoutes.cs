using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Players;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.Infrastructure;
using Verrow.Common.Vote;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.Challenges;

/// Routes for rounds of voting on other players' gardens, some of which are paid each day.
static class VotingRoutes
{
    public static void MapVoting(this IEndpointRouteBuilder server)
    {
        VotingRounds.Prepare(server.Data);

        server.Get("verrow-vote/voting-pairs", GetPairs);
        server.Post<SubmitVoteRequest>("verrow-vote/submit-votes", Submit);
    }

    static Response<GetVotingPairsResponse> GetPairs(Call call)
    {
        var rounds = new VotingRounds(call, call.PlayerId);
        var entries = rounds.Current;
        call.WhenCommitted(() => call.Service<Album>().Prepare(entries));
        return entries.Count > 0
            ? new GetVotingPairsResponse
            {
                Entries = entries.ConvertAll(entry => EntryRoutes.ToDto(call, entry, showScore: true)),
                Profiles = entries.ConvertAll(entry => ProfileRoutes.Find(call, entry.Player)!),
                TemporalCapEndTime = rounds.UnpaidUntil, Rewards = RewardsOf(call),
            }
            : VerrowErrors.Entry.NoEntriesForVoting;
    }

    static List<LineItemAdjustmentDto> RewardsOf(Call call)
    {
        var rewards = ConfigurationRoutes.ReadAmounts(call.Data, "vote_rewards");
        bool lacksDiamonds = ConfigurationRoutes.Find(call, "vote_rewards_override_enabled", false)
            && !rewards.Exists(static one => one.CommodityKey == Prices.VotingBonus.CommodityKey);
        return lacksDiamonds ? [.. rewards, Prices.VotingBonus] : rewards;
    }

    static Response<SubmitVoteResponse> Submit(Call call, SubmitVoteRequest request)
    {
        if (request.VotingPairs is not { Count: > 0 } pairs || pairs.Exists(static pair => pair.Vote is < ConstVoting.Equal or > ConstVoting.EventB))
            return Errors.General.ParameterValidationFailed;
        var rounds = new VotingRounds(call, call.PlayerId);
        string[] judged = [.. pairs.SelectMany(static pair => new[] { pair.EntryIdA ?? "", pair.EntryIdB ?? "" })];
        if (judged.Any(id => Entry.Read(id)?.Player == call.PlayerId)) return VerrowErrors.Voting.SelfVote;
        if (rounds.IsFinished(judged)) return VerrowErrors.Voting.RepeatedVote;
        if (!rounds.IsOpen(judged)) return VerrowErrors.Voting.InvalidVotingPair;

        bool isPaid = rounds.UnpaidUntil is null;
        rounds.Finish(judged, isPaid,
            pairs.Where(static pair => pair.Vote != ConstVoting.Equal).Select(static pair => pair.Vote == ConstVoting.EventA ? pair.EntryIdA : pair.EntryIdB));
        AchievementTracker.Advance(call, AchievementTypes.VotingRoundsCompleted);
        var paid = Holdings.Of(call).Change(new(VerrowLedgerEntryType.VoteEnded, VerrowReferenceType.Voting), isPaid ? RewardsOf(call) : []);
        return paid is not { Data: { } given } ? paid.Error! : new SubmitVoteResponse
        {
            Transaction = given.ToInventoryResponse(),
            CapVotingRounds = rounds.Paid, CapValidationIsHit = rounds.UnpaidUntil is not null, CapValidationEndTime = rounds.UnpaidUntil,
        };
    }
}
