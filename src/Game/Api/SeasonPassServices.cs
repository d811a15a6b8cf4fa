using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

public static class SeasonPassServices
{
    public static Task<Response<SeasonPassProgressDto>> FetchProgress() => KinloftAPI.Get<SeasonPassProgressDto>("season-pass/status");

    /// Fetches the progress of all the player's passes.
    public static Task<Response<List<SeasonPassProgressDto>>> FetchProgressV2() => KinloftAPI.Get<List<SeasonPassProgressDto>>("season-pass/v2/status");

    public static Task<Response<SeasonPassRewardClaimResponse>> Claim(int passId, int trackId, int tierIndex) =>
        KinloftAPI.Post<SeasonPassRewardClaimResponse>("season-pass/claim", new SeasonPassRewardClaimRequest
        {
            PassId = passId, TrackId = trackId, RewardIndex = tierIndex,
        });

    // ---- for developers: without the server ----

    static IEnumerable<SeasonPassData> Known => Engine.Get<SeasonPassManager>()?.AllSeasonPassDatas ?? [];

    /// Mock response: the progress that the game already knows.
    public static Task<Response<List<SeasonPassProgressDto>>> MockFetchProgressV2() =>
        Task.FromResult(Response.Success(Known.Select(static pass => pass.ProgressData).ToList()));

    public static async Task<Response<SeasonPassProgressDto>> MockFetchProgress() => (await MockFetchProgressV2()).Data!.FirstOrDefault();

    /// The track's next step is taken, and gives nothing.
    public static Task<Response<SeasonPassRewardClaimResponse>> MockClaim(int passId, int trackId)
    {
        if (Known.FirstOrDefault(pass => pass.Id == passId) is not { } pass)
            return Task.FromResult<Response<SeasonPassRewardClaimResponse>>(Errors.General.EntityNotFound);
        foreach (var track in pass.ProgressData.Progress ?? [])
            if (track.TrackId == trackId) track.NextReward++;
        return Task.FromResult(Response.Success(new SeasonPassRewardClaimResponse { Progress = pass.ProgressData }));
    }

    // ---- for developers: the tracks of one pass ----

    public static Task<Response<SeasonPassProgressDto>> SetDebugProgress(List<int> trackIds, int progress) =>
        SendDebugAdjustment(new() { TrackIds = trackIds, Progress = progress });

    public static Task<Response<SeasonPassProgressDto>> ResetSeasonPass(List<int> trackIds) =>
        SendDebugAdjustment(new() { TrackIds = trackIds, ResetRewards = true, ResetPaidStatus = true });

    static Task<Response<SeasonPassProgressDto>> SendDebugAdjustment(TrackProgressAdjustRequest request) =>
        KinloftAPI.Post<SeasonPassProgressDto>("season-pass/debug-set", request);
}
