using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.LoginRewards;

namespace Hollyrest;

public static class LoginRewardServices
{
    public static Task<Response<UserLoginRewardsStatusDto>> GetStatus() => KinloftAPI.Get<UserLoginRewardsStatusDto>("login-rewards/status");

    public static Task<Response<UserLoginRewardsClaimResponse>> Claim(int trackId, int rewardIndex) =>
        KinloftAPI.Post<UserLoginRewardsClaimResponse>("login-rewards/claim", new UserLoginRewardsClaimRequest { TrackId = trackId, RewardIndex = rewardIndex });
}
