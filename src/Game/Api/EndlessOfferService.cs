using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.EndlessOffer;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

public static class EndlessOfferService
{
    public static Task<Response<EndlessOfferStatusResponse>> GetStatus() => KinloftAPI.Get<EndlessOfferStatusResponse>("endless-offer/status");

    public static Task<Response<EndlessOfferClaimResponse>> Claim(int endlessOfferId, int trackId, int rewardIndex) =>
        KinloftAPI.Post<EndlessOfferClaimResponse>("endless-offer/claim", new EndlessOfferClaimRequest { EndlessOfferId = endlessOfferId, TrackId = trackId, RewardIndex = rewardIndex });

    /// For developers.
    public static Task<Response<EndlessOfferStatusResponse>> DebugSetProgress(List<int> trackIds, int progress, bool resetRewards) =>
        KinloftAPI.Post<EndlessOfferStatusResponse>("endless-offer/debug-set", new TrackProgressAdjustRequest { TrackIds = trackIds, Progress = progress, ResetRewards = resetRewards });
}
