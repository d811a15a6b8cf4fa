using Kinloft.Common;
using Kinloft.Common.Ads;

namespace Hollyrest;

// Without the server.
public static partial class AdsServices
{
    /// Every video is paid, with nothing.
    public static Task<Response<RewardedAdsDirectClaimResponse>> MockGetRewardedAdsDirectClaim() =>
        Task.FromResult(Response.Success(new RewardedAdsDirectClaimResponse { InventoryTransactionResponse = new() }));
}
