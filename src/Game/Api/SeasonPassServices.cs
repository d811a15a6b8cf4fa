using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

public static class SeasonPassServices
{
    public static Task<Response<SeasonPassProgressDto>> FetchProgress() => KinloftAPI.Get<SeasonPassProgressDto>("season-pass/status");

    /// Of all passes that the player has.
    public static Task<Response<List<SeasonPassProgressDto>>> FetchProgressV2() => KinloftAPI.Get<List<SeasonPassProgressDto>>("season-pass/v2/status");

    public static Task<Response<SeasonPassRewardClaimResponse>> Claim(int passId, int trackId, int tierIndex) =>
        KinloftAPI.Post<SeasonPassRewardClaimResponse>("season-pass/claim", new SeasonPassRewardClaimRequest
        {
            PassId = passId, TrackId = trackId, RewardIndex = tierIndex,
        });

    // ---- for developers: the tracks of one pass ----

    public static Task<Response<SeasonPassProgressDto>> SetDebugProgress(List<int> trackIds, int progress) =>
        DebugSet(new() { TrackIds = trackIds, Progress = progress });

    public static Task<Response<SeasonPassProgressDto>> ResetSeasonPass(List<int> trackIds) =>
        DebugSet(new() { TrackIds = trackIds, ResetRewards = true, ResetPaidStatus = true });

    static Task<Response<SeasonPassProgressDto>> DebugSet(TrackProgressAdjustRequest request) =>
        KinloftAPI.Post<SeasonPassProgressDto>("season-pass/debug-set", request);
}
