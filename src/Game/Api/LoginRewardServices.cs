using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

public static class LoginRewardServices
{
    public static Task<Response<UserLoginRewardsStatusDto>> GetStatus() => KinloftAPI.Get<UserLoginRewardsStatusDto>("login-rewards/status");

    public static Task<Response<UserLoginRewardsClaimResponse>> Claim(int trackId, int rewardIndex) =>
        KinloftAPI.Post<UserLoginRewardsClaimResponse>("login-rewards/claim", new UserLoginRewardsClaimRequest
        {
            TrackId = trackId, RewardIndex = rewardIndex,
        });

    // ---- for developers ----

    /// Sets the progress of a track, whose rewards can then be claimed again.
    public static Task<Response<UserLoginRewardsStatusDto>> DebugSetProgress(int trackId, int progress) =>
        KinloftAPI.Post<UserLoginRewardsStatusDto>("login-rewards/debug-set", new TrackProgressAdjustRequest
        {
            TrackIds = [trackId], Progress = progress, ResetRewards = true,
        });

    public static Task<Response<UserLoginRewardsAdjustDateResponse>> DebugMoveDate(int trackId, int seconds) =>
        KinloftAPI.Post<UserLoginRewardsAdjustDateResponse>("login-rewards/debug-set/date", new TrackSetDateRequest
        {
            TrackId = trackId, SecondsOffset = seconds,
        });
}
