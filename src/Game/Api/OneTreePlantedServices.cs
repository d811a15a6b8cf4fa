using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Analytics;
using Verrow.Common.OneTreePlanted;

namespace Hollyrest;

/// Real trees, planted for players.
public static class OneTreePlantedServices
{
    public static Task<Response<OneTreePlantedStatusResponse>> GetStatus(int id) =>
        KinloftAPI.Get<OneTreePlantedStatusResponse>($"one-tree-planted/status/user/{id}");

    public static Task<Response<OneTreePlantedStatusResponse>> Claim(
        OneTreePlantedEnums.OneTreePlantedLocation location, VerrowGameTransactionAnalyticsData? analyticsData = null) =>
        KinloftAPI.Post<OneTreePlantedStatusResponse>("one-tree-planted/claim", new OneTreePlantedClaimRequest
        {
            Location = location, VerrowAnalyticsData = analyticsData,
        });
}
