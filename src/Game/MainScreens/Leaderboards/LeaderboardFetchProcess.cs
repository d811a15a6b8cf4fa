using Kinloft.Common;
using Verrow.Common;
using Verrow.Common.Leaderboards;

namespace Hollyrest;

/// Fetches one leaderboard from the server, and formats its scores.
public sealed class LeaderboardFetchProcess(string title, string routeKey, Func<long, string> scoreFormat, bool useSeason = false)
{
    public string RouteKey { get; } = routeKey;

    /// Range of ranks to request; null for the first ones.
    public Dictionary<string, string>? QueryParams { get; set; }

    /// Opens an explanation of the leaderboard; null if there is none.
    public Action? ShowInfo { get; init; }

    /// Whether the server has answered the last request. A refusal counts; a lost connection, maintenance or a server failure doesn't.
    public bool HasResponse { get; private set; }

    /// Null if the request failed.
    public async Task<LeaderboardSectionData?> Fetch()
    {
        HasResponse = false;
        try
        {
            var answer = await LeaderboardServices.GetLeaderboard(RouteKey, QueryParams);
            HasResponse = RetriedRequests.IsFinalResponse(answer);
            return answer is { IsSuccess: true, Data: { } data } ? ToSection(data, data.LeaderboardData?.Leaderboard ?? []) : null;
        }
        catch (Exception exception)
        {
            Log.LogException(exception);
            return null;
        }
    }

    LeaderboardSectionData ToSection(VerrowLeaderboardResponse data, List<LeaderboardEntry<VerrowLeaderboardUserInfo>> rows)
    {
        var season = useSeason ? data.ExtraData?.Season ?? default : default;
        string heading = season == default ? TextFormat.Capitalize(title) : $"{Loc.Get($"{season}")} {title}";
        var own = data.UserEntry is { } entry ? ToItem(entry) : null;
        return new(heading, rows.ConvertAll(ToItem), season, own, this);
    }

    /// The server may still have an older name of the player.
    LeaderboardItemData ToItem(LeaderboardEntry<VerrowLeaderboardUserInfo> row)
    {
        var profile = new ProfileData().Set(row.Player, raiseEvent: true);
        if (GlobalData.UserData?.Profile is { } own && own.UserId == profile.UserId) profile.Name = own.Name;
        return new(row.Rank, scoreFormat(row.Score), profile);
    }
}
