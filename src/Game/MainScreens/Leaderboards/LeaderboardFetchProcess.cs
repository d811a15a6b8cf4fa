using Kinloft.Common;
using Verrow.Common;
using Verrow.Common.Leaderboards;

namespace Hollyrest;

/// Asks for one leaderboard, and knows how its scores read.
public sealed class LeaderboardFetchProcess(string title, string routeKey, Func<long, string> scoreFormat, bool useSeason = false)
{
    public string RouteKey { get; } = routeKey;

    /// Which places to ask for; the first ones without.
    public Dictionary<string, string>? QueryParams { get; set; }

    /// Tells more of what is counted here, where there is more to tell.
    public Action? ShowInfo { get; init; }

    /// Whether the last question has reached somebody. A refusal is an answer, too.
    public bool IsAnswered { get; private set; }

    /// Null when nothing is to be had now.
    public async Task<LeaderboardSectionData?> Fetch()
    {
        IsAnswered = false;
        try
        {
            var answer = await LeaderboardServices.GetLeaderboard(RouteKey, QueryParams);
            IsAnswered = Questions.IsAnswer(answer);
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
