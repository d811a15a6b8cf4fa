using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.Leaderboards;
using Verrow.Common.TopEntries;

namespace Hollyrest;

public static class LeaderboardServices
{
    public static Task<Response<TopEntriesResponse>> GetTopEntries() => KinloftAPI.Get<TopEntriesResponse>("entry/top");

    /// Fetches a leaderboard by its endpoint, such as "friends/star-score".
    public static Task<Response<VerrowLeaderboardResponse>> GetLeaderboard(string endpoint, Dictionary<string, string>? queryParams = null) =>
        KinloftAPI.Get<VerrowLeaderboardResponse>("leaderboard/" + endpoint, queryParams: queryParams);
}
