using Hollyrest.Backend.Economy;
using Stage;
using Verrow.Common;
using Verrow.Common.Infrastructure;
using Verrow.Common.SeasonPass;

namespace Hollyrest.Backend.Seasons;

/// Routes for the season pass, whose rewards are unlocked by submitting gardens.
static class SeasonRoutes
{
    public static void MapSeasons(this IEndpointRouteBuilder server)
    {
        Passes.Prepare(server.Data);

        server.Get("season-pass/status", static call => Response.Success(new Passes(call).Running.First(static pass => !pass.Season.IsOfNewcomers).ToDto()));
        server.Get("season-pass/v2/status", static call => Response.Success(new Passes(call).Running.Select(static pass => pass.ToDto()).ToList()));
        server.Post<SeasonPassRewardClaimRequest>("season-pass/claim", Claim);
        if (Product.IsDebugBuild) server.Post<TrackProgressAdjustRequest>("season-pass/debug-set", Adjust);
    }

    /// Claims the next reward of a track. Rewards have to be claimed in order, while their season is running.
    static Response<SeasonPassRewardClaimResponse> Claim(Call call, SeasonPassRewardClaimRequest request)
    {
        var passes = new Passes(call);
        if (passes.Find(request.PassId) is not { } pass) return VerrowErrors.RewardsTrack.TrackIsNotActive;
        int track = pass.IndexOf(request.TrackId);
        if (track < 0) return VerrowErrors.SeasonPass.TrackNotPartOfPass;
        if (track > 0 && !pass.IsPaid) return VerrowErrors.SeasonPass.UserIsNotPaid;
        if (request.RewardIndex < pass.Taken[track]) return VerrowErrors.RewardsTrack.RewardAlreadyClaimed;
        if (request.RewardIndex >= pass[track].Steps.Length) return VerrowErrors.SeasonPass.RewardIndexNonExistent;
        if (request.RewardIndex > pass.Taken[track]) return VerrowErrors.RewardsTrack.InvalidRewardIndex;
        var step = pass[track].Steps[request.RewardIndex];
        if (step.Needed > pass.Progress) return VerrowErrors.RewardsTrack.RewardIsNotYetUnlocked;

        var why = track == 0 ? VerrowLedgerEntryType.RezozoReveClaimFree : VerrowLedgerEntryType.RezozoReveClaimPremium;
        var season = pass.Season.IsOfNewcomers ? VerrowReferenceType.RezozoReveNewUser : VerrowReferenceType.RezozoReveMain;
        var change = Holdings.Of(call).Change(new(why, season, $"{step.Needed}"), step.Rewards);
        if (change is not { Data: { } given }) return change.Error!;
        pass.Taken[track]++;
        passes.MarkTaken(pass, pass.Taken[0], pass.Taken[1]);
        return new SeasonPassRewardClaimResponse { Progress = pass.ToDto(), InventoryStatus = given.ToInventoryResponse() };
    }

    static Response<SeasonPassProgressDto> Adjust(Call call, TrackProgressAdjustRequest request)
    {
        var passes = new Passes(call);
        if (passes.Running.FirstOrDefault(pass => request.TrackIds?.Exists(track => pass.IndexOf(track) >= 0) == true) is not { } pass)
            return VerrowErrors.SeasonPass.InvalidAdjustRequest;
        passes.Adjust(pass, Math.Max(0, request.ResetRewards ? 0 : request.Progress), request.ResetRewards, request.ResetPaidStatus);
        return passes.Find(pass.Season.Id)!.ToDto();
    }
}
