using Kinloft.Common;
using Kinloft.Common.Ads;
using Verrow.Client;
using Verrow.Common.Ads;
using Verrow.Common.Analytics;

namespace Hollyrest;

public static partial class AdsServices
{
    public static Task<Response<VerrowRewardedAdsResponse>> GetRewardedAdsConfig() => KinloftAPI.Get<VerrowRewardedAdsResponse>("rewarded-ads/verrow-config");

    /// Claims the reward for a video that was watched to its end. The token is an idempotency key: it is paid only once.
    public static Task<Response<RewardedAdsDirectClaimResponse>> GetRewardedAdsDirectClaim(
        string placement, string token, VerrowGameTransactionAnalyticsData? analyticsData = null) =>
        KinloftAPI.Post<RewardedAdsDirectClaimResponse>(
            "rewarded-ads/claim", new ClaimVideoIncentiveRequest { Placement = placement, VerrowAnalyticsData = analyticsData, AdClaimToken = token });
}
