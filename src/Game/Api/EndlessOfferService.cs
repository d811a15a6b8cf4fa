using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.EndlessOffer;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

public static class EndlessOfferService
{
    public static Task<Response<EndlessOfferStatusResponse>> GetStatus() => KinloftAPI.Get<EndlessOfferStatusResponse>("endless-offer/status");

    public static Task<Response<EndlessOfferClaimResponse>> Claim(int endlessOfferId, int trackId, int rewardIndex) =>
        KinloftAPI.Post<EndlessOfferClaimResponse>("endless-offer/claim", new EndlessOfferClaimRequest
        {
            EndlessOfferId = endlessOfferId, TrackId = trackId, RewardIndex = rewardIndex,
        });

    // ---- for developers ----

    /// Without the server: every offer of the content, and none is begun.
    public static Task<Response<EndlessOfferStatusResponse>> GetStatusDebug() => Task.FromResult(Response.Success(new EndlessOfferStatusResponse
    {
        Progress = GlobalData.GameData?.EndlessOffers.GetAll()
            .ConvertAll(static row => new EndlessOfferDto { EndlessOfferId = row.Id, Progress = new() }) ?? [],
    }));

    /// Without the server: the next step is taken, and gives nothing.
    public static Task<Response<EndlessOfferClaimResponse>> ClaimDebug(int endlessOfferId, EndlessOfferDto status)
    {
        var progress = status.Progress ??= new();
        progress.Progress++;
        progress.NextReward++;
        if (Engine.Get<EndlessOfferManager>()?.GetEndlessOfferData(endlessOfferId) is { IsLoop: true, Count: > 0 and var count }) progress.NextReward %= count;
        return Task.FromResult(Response.Success(new EndlessOfferClaimResponse { Progress = status }));
    }

    public static Task<Response<EndlessOfferStatusResponse>> DebugSetProgress(List<int> trackIds, int progress, bool resetRewards) =>
        KinloftAPI.Post<EndlessOfferStatusResponse>("endless-offer/debug-set", new TrackProgressAdjustRequest
        {
            TrackIds = trackIds, Progress = progress, ResetRewards = resetRewards,
        });
}
