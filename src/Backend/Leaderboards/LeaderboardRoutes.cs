using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Players;
using Hollyrest.Backend.Trees;
using Verrow.Common;
using Verrow.Common.Dtos;
using Verrow.Common.Leaderboards;

namespace Hollyrest.Backend.Leaderboards;

/// Routes of the leaderboards, which rank players among their neighbours.
static class LeaderboardRoutes
{
    const int DefaultPageSize = 50, MaxPageSize = 200;

    /// Star scores are sent in hundredths of a star.
    const int ScorePerStar = 100;

    /// Assumed number of gardens that a neighbour submits in a day, and experience points for each.
    const double GardensInADay = 1.2, ExperienceOfGarden = 75;

    public static void MapLeaderboards(this IEndpointRouteBuilder server)
    {
        server.Get("leaderboard/specific/star-score", static call => Rank(call, Stars));
        server.Get("leaderboard/friends/star-score", static call =>
            Rank(call, Stars, among: Friendships.Of(call, call.PlayerId) is { Count: > 0 } friends ? [call.PlayerId, .. friends] : []));
        server.Get("leaderboard/specific/xp", static call => Rank(call, static player => player.XpStatus?.Xp ?? 0));
        server.Get("leaderboard/specific/otp", static call => Rank(call, player => new Wood(call).CountOf(player.Id)));
        server.Get("leaderboard/specific/total-score-seasonal",
            static call => Rank(call, player => StarsOfSeason(call, player) * ScorePerStar, isSeasonal: true));
        server.Get("leaderboard/specific/total-xp-seasonal", static call => Rank(call, player => ExperienceOfSeason(call, player), isSeasonal: true));
    }

    /// Average score in hundredths of a star, truncated as in the game. The conversion to float and decimal keeps 4.66 from becoming 4.65.
    static double Stars(ProfileDto player) => player.NumEntries > 0 ? (double)Math.Floor((decimal)(float)player.StarScore * ScorePerStar) : 0;

    static Response<VerrowLeaderboardResponse> Rank(Call call, Func<ProfileDto, double> score, bool isSeasonal = false, IEnumerable<int>? among = null)
    {
        var rows = (among?.Select(id => ProfileRoutes.Find(call, id)!) ?? Everybody(call))
            .Select(player => (Player: player, Score: (long)Math.Round(score(player)))).Where(static one => one.Score > 0)
            .OrderByDescending(static one => one.Score).ThenBy(static one => one.Player.Id)
            .Select(static (one, i) => ToRow(one.Player, one.Score, i + 1)).ToList();
        int start = Math.Max(1, Number(call, "start", 1)), size = Math.Clamp(Number(call, "pageSize", DefaultPageSize), 0, MaxPageSize);
        return new VerrowLeaderboardResponse
        {
            LeaderboardData = new() { Leaderboard = [.. rows.Skip(start - 1).Take(size)], TotalCount = rows.Count },
            UserEntry = rows.Find(row => row.UserId == call.PlayerId),
            ExtraData = isSeasonal ? new() { Season = SeasonOf(call.Now) } : null,
        };
    }

    static int Number(Call call, string name, int otherwise) => int.TryParse(call.Query(name), out int number) ? number : otherwise;

    static IEnumerable<ProfileDto> Everybody(Call call) =>
        Neighbour.All.Select(neighbour => neighbour.ToDto(call))
            .Concat(call.Data.All($"SELECT Id FROM Players", static row => row.GetInt32(0)).Select(id => ProfileRoutes.Find(call, id)!));

    static LeaderboardEntry<VerrowLeaderboardUserInfo> ToRow(ProfileDto player, long score, int rank) => new()
    {
        UserId = player.Id, Rank = rank, Score = score,
        Player = new()
        {
            UserId = player.Id, Name = player.Name, DisplayName = player.DisplayName, UserPicture = player.UserPicture,
            XpStatus = player.XpStatus, Level = player.XpStatus?.Level ?? 1,
        },
    };

    // ---- seasons, which begin with December, March, June and September ----

    static LeaderboardsEnums.LeaderboardSeasons SeasonOf(DateTime time) => (LeaderboardsEnums.LeaderboardSeasons)(time.Month % 12 / 3 + 1);

    static DateTime StartOfSeason(DateTime time) => new DateTime(time.Year, time.Month, 1, 0, 0, 0, DateTimeKind.Utc).AddMonths(-(time.Month % 3));

    /// Estimated number of gardens that a neighbour has submitted in this season, since none are stored.
    static double GardensOfSeason(Call call) => (call.Now - StartOfSeason(call.Now)).TotalDays * GardensInADay;

    static double StarsOfSeason(Call call, ProfileDto player) => Neighbour.Find(player.Id) is not null
        ? player.StarScore * GardensOfSeason(call)
        : StarsSince(call, player.Id, StartOfSeason(call.Now));

    static double StarsSince(Call call, int player, DateTime start)
    {
        var schedule = new VotingSchedule(call);
        return ResultLetters.WithKnownResult(call, Entries.Of(call).By(player))
            .Where(entry => schedule.ResultTimeOf(entry) >= start).Sum(static entry => entry.Score);
    }

    static double ExperienceOfSeason(Call call, ProfileDto player)
    {
        if (Neighbour.Find(player.Id) is not null)
            return Math.Min(player.XpStatus!.Xp, player.StarScore / 5 * ExperienceOfGarden * GardensOfSeason(call));
        var start = StartOfSeason(call.Now);
        return call.Data.One(
            $"SELECT TOTAL(Change) FROM Ledger WHERE Player = {player.Id} AND Commodity = {Goods.ExperienceKey} AND Time >= {start}",
            static row => row.GetDouble(0));
    }
}
