using Kinloft.Common;
using Kinloft.Common.Ads;
using Verrow.Client;
using Verrow.Common.Ads;
using Verrow.Common.Analytics;

namespace Hollyrest;

public static partial class AdsServices
{
    public static Task<Response<VerrowRewardedAdsResponse>> GetRewardedAdsConfig() => KinloftAPI.Get<VerrowRewardedAdsResponse>("rewarded-ads/verrow-config");

    /// For a video that was watched to its end at this place. The same token is paid once.
    public static Task<Response<RewardedAdsDirectClaimResponse>> GetRewardedAdsDirectClaim(
        string placement, string token, VerrowGameTransactionAnalyticsData? analyticsData = null) =>
        KinloftAPI.Post<RewardedAdsDirectClaimResponse>(
            "rewarded-ads/claim", new ClaimVideoIncentiveRequest { Placement = placement, VerrowAnalyticsData = analyticsData, AdClaimToken = token });
}
