using System.Globalization;
using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Achievements;
using Verrow.Common.Analytics;

namespace Hollyrest;

public static class AchievementsServices
{
    public static Task<Response<AchievementsProgressResponse>> GetAchievementProgress() =>
        KinloftAPI.Get<AchievementsProgressResponse>("achievements/progress");

    public static Task<Response<AchievementRewardsResponse>> PostClaimAchievement(int id, VerrowGameTransactionAnalyticsData? analyticsData = null) =>
        KinloftAPI.Post<AchievementRewardsResponse>("achievements/claim", new AchievementRewardsRequest
        {
            AchievementId = id.ToString(CultureInfo.InvariantCulture), VerrowAnalyticsData = analyticsData,
        });

    // ---- for developers ----

    public static Task<Response> DebugAddAchievementProgress(int id, int amount) => KinloftAPI.Post($"achievements/debug/{id}/progress/{amount}", null);
    public static Task<Response> DebugClaimAchievement(int id) => KinloftAPI.Post($"achievements/debug/{id}/claim", null);
    public static Task<Response> DebugResetAchievement(int id) => KinloftAPI.Post($"achievements/debug/{id}/reset", null);
}
