using System.Globalization;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Levels;
using Stage;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;

namespace Hollyrest.Backend.Coop;

/// Routes for fairs, at which teams of two earn tokens with their gardens and spend them to grow a figure.
static class FairRoutes
{
    /// Players can take part from this level on, unless the settings name another.
    public const int MinLevel = 5;

    const string Switch = "coop_feature_enable";

    static readonly string token = Goods.Key(ConstTables.Currency, ConstCurrency.CoopToken);

    public static void MapFairs(this IEndpointRouteBuilder server)
    {
        Teams.Prepare(server.Data);
        Invitations.Prepare(server.Data);
        Partners.Prepare(server.Scheduler);

        server.Get("coop-event/status", static call => Response.Success(GetStatus(call)));
        server.Post<CoopEventProgressRequest>("coop-event/add-progress", AddProgress);
        server.Post<CoopTeamClaimRequest>("coop-event/claim", ClaimReward);
        server.Post<CoopEventClaimRequest>("coop-event/claim-grand-prize", ClaimGrandPrize);
        server.Get("coop-event/end-status", End);
        server.Get("coop-event/get-invite-users", static call => Response.Success(GetInviteUsers(call)));
        server.Post<CoopEventInviteRequest>("coop-event/invite", Invite);
        server.Post<CoopEventInviteRequest>("coop-event/answer-invite", AnswerInvitation);
        if (Product.IsDebugBuild) server.MapFairTools();
    }

    public static CoopProgressDto GetStatus(Call call)
    {
        SettleEarlierFairs(call);
        var teams = Teams.Of(call);
        var partners = new Partners(call, teams.Fair);
        if (teams.Fair.IsOpenAt(call.Now) && HasReachedMinLevel(call)) teams.Enter();
        partners.CatchUp();
        partners.PlanNext();
        return teams.ToDto();
    }

    /// Whether fairs are switched on in the game. Players couldn't spend their tokens otherwise.
    static bool IsOn(Call call) => ConfigurationRoutes.Find(call, Switch, true);

    static bool HasReachedMinLevel(Call call) =>
        Progress.Of(call.Data, call.PlayerId, Holdings.Of(call)).Level >= GetMinLevel(call);

    public static int GetMinLevel(Call call) => ConfigurationRoutes.Find(call, "coop_min_level", MinLevel);

    // ---- tokens for gardens ----

    /// One token for each filled slot that could have stayed empty.
    public static IEnumerable<LineItemAdjustmentDto> GetEntryTokens(Call call, Challenge challenge, IEnumerable<int> items)
    {
        if (!IsOn(call) || !Fair.Of(call.Now).IsOpenAt(call.Now) || !HasReachedMinLevel(call)) return [];
        SettleEarlierFairs(call);
        Teams.Of(call).Enter();
        new Partners(call, Fair.Of(call.Now)).ScheduleInvitation();
        int filled = items.Zip(challenge.Setting.Slots).Count(static one => one.First != 0 && (one.Second & Categories.Required) == 0);
        return filled > 0 ? [Goods.Some(token, filled)] : [];
    }

    // ---- growing ----

    /// Spends tokens on a team. The player keeps what the team no longer needs, since the partner may have added tokens meanwhile.
    static Response<CoopTeamClaimResponse> AddProgress(Call call, CoopEventProgressRequest request)
    {
        var teams = Teams.Of(call);
        if (!teams.Fair.IsOpenAt(call.Now)) return VerrowErrors.Coop.NoActiveEvent;
        if (teams.Find(request.TeamId) is not { } team) return VerrowErrors.Coop.TeamDoesntExist;
        if (request.Amount <= 0) return VerrowErrors.Coop.InvalidProgressAmount;
        if (team.IsGrown) return VerrowErrors.Coop.CompletedTrack;
        int amount = Math.Min(request.Amount, team.Missing);
        var holdings = Holdings.Of(call);
        if (holdings.Balance(token) < amount) return VerrowErrors.Coop.NotEnoughTokens;
        var spent = holdings.Change(
            new(VerrowLedgerEntryType.CoOpSpendCurrency, VerrowReferenceType.CoopLiveOps, $"{teams.Fair.Id}"), [Goods.Some(token, -amount)]);
        if (spent is not { Data: { } paid }) return spent.Error!;
        team = Partners.BringNextVisitForward(team with { PlayerTokens = team.PlayerTokens + amount }, call.Now);
        teams.Save(team);
        new Partners(call, teams.Fair).PlanNext();
        return new CoopTeamClaimResponse { TeamProgress = teams.ToDto(team), InventoryStatus = paid.ToInventoryResponse() };
    }

    static Response<CoopTeamClaimResponse> ClaimReward(Call call, CoopTeamClaimRequest request)
    {
        var teams = Teams.Of(call);
        if (call.Now >= teams.Closing) return VerrowErrors.Coop.NoActiveEvent;
        if (teams.Find(request.TeamId) is not { } team) return VerrowErrors.Coop.TeamDoesntExist;
        if (team.IsFinished) return VerrowErrors.Coop.CompletedTrack;
        if (!team.CanClaimReward) return VerrowErrors.RewardsTrack.RewardIsNotYetUnlocked;
        var change = Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.CoOpAchievementClaim, VerrowReferenceType.CoopAchievement, $"{team.ClaimedLevels + 1}"), team.NextReward);
        if (change is not { Data: { } given }) return change.Error!;
        team = team with { ClaimedLevels = team.ClaimedLevels + 1 };
        teams.Save(team);
        return new CoopTeamClaimResponse { TeamProgress = teams.ToDto(team), InventoryStatus = given.ToInventoryResponse() };
    }

    static Response<CoopEventClaimResponse> ClaimGrandPrize(Call call, CoopEventClaimRequest request)
    {
        var teams = Teams.Of(call);
        if (request.Id != teams.Fair.Id.ToString(CultureInfo.InvariantCulture)) return VerrowErrors.Coop.NoActiveEvent;
        if (teams.HasPrize) return VerrowErrors.Coop.GrandPrizeClaimed;
        if (!teams.CanClaimPrize) return VerrowErrors.Coop.CantClaimGrandPrize;
        var change = Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.CoOpGrandPrizeClaim, VerrowReferenceType.CoopLiveOps, request.Id), teams.Fair.GrandPrize);
        if (change is not { Data: { } given }) return change.Error!;
        teams.HasPrize = true;
        return new CoopEventClaimResponse { Progress = teams.ToDto(), InventoryStatus = given.ToInventoryResponse() };
    }

    // ---- the end ----

    /// Exchanges the remaining tokens for coins after a fair. Players who haven't taken part get no message about its end.
    static Response<CoopEventEndStatus> End(Call call)
    {
        var teams = Teams.Of(call);
        bool hasEnded = call.Now >= teams.Fair.Until;
        var status = new CoopEventEndStatus { LatestEndedEvent = teams.Fair.Id - (hasEnded ? 0 : 1), EventEnded = hasEnded };
        if (!hasEnded || teams.IsNotified || teams.IsSettled || teams.All.Count == 0 && Holdings.Of(call).Balance(token) == 0) return status;
        var change = Holdings.Of(call).Change(GetExchangeReason(teams.Fair), GetTokenExchange(call));
        if (change is not { Data: { } changed }) return change.Error!;
        teams.IsNotified = true;
        status.InventoryStatus = changed.ToInventoryResponse();
        return status;
    }

    static Reason GetExchangeReason(Fair fair) =>
        new(VerrowLedgerEntryType.CoOpEndConversionEarn, VerrowReferenceType.CoopLiveOps, $"{fair.Id}", VerrowLedgerEntryType.CoOpEndConversionConsume);

    static IEnumerable<LineItemAdjustmentDto> GetTokenExchange(Call call) => Holdings.Of(call).Balance(token) is > 0 and var left
        ? [Goods.Some(token, -left), Goods.Some(Prices.CoinsPerToken.CommodityKey, left * Prices.CoinsPerToken.Quantity)]
        : [];

    /// Sends unclaimed rewards, and coins for remaining tokens, by letter when the time for claiming is over.
    public static void SettleEarlierFairs(Call call)
    {
        foreach (int id in call.Data.All($"SELECT Fair FROM CoopPlayers WHERE Player = {call.PlayerId} AND NOT IsSettled", static row => row.GetInt32(0)))
        {
            var teams = new Teams(call, Fair.Get(id));
            if (call.Now < teams.Closing) continue;
            new Partners(call, teams.Fair).CatchUp();
            var grown = teams.All;
            var left = grown.SelectMany(static team => team.Left).ToList();
            // Leaves out prizes that the player already has, such as a title from an earlier fair.
            if (!teams.HasPrize && grown.Count == Fair.Teams && grown.TrueForAll(static team => team.IsGrown))
                left.AddRange(teams.Fair.GrandPrize.Where(prize => !Holdings.Of(call).IsFull(prize.CommodityKey!)));
            var tokens = GetTokenExchange(call).ToList();
            Holdings.Of(call).Change(GetExchangeReason(teams.Fair), tokens.Take(1));
            left.AddRange(tokens.Skip(1));
            teams.Settle();
            if (left.Count > 0)
                Mailbox.Of(call).Put(
                    new(MessageTypes.EngagementMessage, $"fair {id}", teams.Closing, left) { Template = Letter.FairOver.Id });
        }
    }

    // ---- partners ----

    static CoopInviteUsersResponse GetInviteUsers(Call call)
    {
        var fair = Fair.Of(call.Now);
        return new() { Id = fair.Id.ToString(CultureInfo.InvariantCulture), Users = fair.IsOpenAt(call.Now) ? new Partners(call, fair).List() : [] };
    }

    static Response<CoopInviteUsersResponse> Invite(Call call, CoopEventInviteRequest request)
    {
        var fair = Fair.Of(call.Now);
        if (!fair.IsOpenAt(call.Now)) return VerrowErrors.Coop.NoActiveEvent;
        var partners = new Partners(call, fair);
        // A player who has followed an invitation link gets an invitation from its sender.
        if (request.IsExistingUserFromSocialInvite && request.InviterUserId != call.PlayerId)
            return partners.AddLinkInvitation(request.InviterUserId) is { } refusal ? refusal : GetInviteUsers(call);
        if (request.InvitedUserId == call.PlayerId) return VerrowErrors.Coop.AutoInvite;
        return partners.Invite(request.InvitedUserId) is { } error ? error : GetInviteUsers(call);
    }

    static Response<CoopProgressDto> AnswerInvitation(Call call, CoopEventInviteRequest request)
    {
        var fair = Fair.Of(call.Now);
        if (!fair.IsOpenAt(call.Now)) return VerrowErrors.Coop.NoActiveEvent;
        return new Partners(call, fair).Answer(request.InviterUserId, request.InviteReply) is { } error ? error : GetStatus(call);
    }
}
