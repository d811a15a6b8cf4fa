using Hollyrest.Backend.Economy;
using Stage;
using Verrow.Common;
using Verrow.Common.EndlessOffer;
using Verrow.Common.Infrastructure;
using Verrow.Common.SeasonPass;

namespace Hollyrest.Backend.Offers;

/// Routes of the endless offer, which give the free steps. Paid steps are bought in the store.
static class OfferRoutes
{
    public static void MapOffers(this IEndpointRouteBuilder server)
    {
        OfferProgress.Prepare(server.Data);
        server.Get("endless-offer/status", static call => Response.Success(new EndlessOfferStatusResponse { Progress = [new OfferProgress(call).Status] }));
        server.Post<EndlessOfferClaimRequest>("endless-offer/claim", Claim);
        if (!Product.IsDebugBuild) return;

        server.Post<TrackProgressAdjustRequest>("endless-offer/debug-set", static (call, request) =>
        {
            var progress = new OfferProgress(call);
            if (request.TrackIds?.Contains(progress.Current.Track.Id) == true) progress.Set(Math.Max(0, request.ResetRewards ? 0 : request.Progress));
            return Response.Success(new EndlessOfferStatusResponse { Progress = [progress.Status] });
        });
    }

    static Response<EndlessOfferClaimResponse> Claim(Call call, EndlessOfferClaimRequest request)
    {
        var progress = new OfferProgress(call);
        if (request.EndlessOfferId != progress.Current.Id) return VerrowErrors.EndlessOffer.InactiveEndlessOffer;
        if (request.TrackId != progress.Current.Track.Id) return VerrowErrors.EndlessOffer.InvalidTrackIdForEndlessOffer;
        if (request.RewardIndex != progress.Next || progress.Current.Steps.ElementAtOrDefault(progress.Next) is not { } step)
            return VerrowErrors.RewardsTrack.InvalidRewardIndex;
        if (step.Price is not null) return VerrowErrors.RewardsTrack.RewardIsNotYetUnlocked;

        var change = Holdings.Of(call).Change(new(VerrowLedgerEntryType.EndlessOfferFree, VerrowReferenceType.Store, $"{progress.Current.Id}"), step.Rewards);
        if (change is not { Data: { } given }) return change.Error!;
        progress.Advance();
        return new EndlessOfferClaimResponse { Progress = progress.Status, InventoryStatus = given.ToInventoryResponse() };
    }
}
