using Kinloft.Common;
using Kinloft.Common.Ads;

namespace Hollyrest;

public static partial class AdsServices
{
    /// Mock response: accepts every video, without a reward.
    public static Task<Response<RewardedAdsDirectClaimResponse>> MockGetRewardedAdsDirectClaim() =>
        Task.FromResult(Response.Success(new RewardedAdsDirectClaimResponse { InventoryTransactionResponse = new() }));
}
