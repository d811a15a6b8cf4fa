using static Verrow.Common.LeaderboardsEnums;

namespace Verrow.Common.Constants;

public static class ConstLeaderboards
{
    /// The months of each season, by the season's name.
    public static IReadOnlyDictionary<string, LeaderboardMonths> DefaultSeasons { get; } = new Dictionary<string, LeaderboardMonths>
    {
        [nameof(LeaderboardSeasons.Winter)] = LeaderboardMonths.December | LeaderboardMonths.January | LeaderboardMonths.February,
        [nameof(LeaderboardSeasons.Spring)] = LeaderboardMonths.March | LeaderboardMonths.April | LeaderboardMonths.May,
        [nameof(LeaderboardSeasons.Summer)] = LeaderboardMonths.June | LeaderboardMonths.July | LeaderboardMonths.August,
        [nameof(LeaderboardSeasons.Fall)] = LeaderboardMonths.September | LeaderboardMonths.October | LeaderboardMonths.November,
    }.AsReadOnly();

    /// The seasons that hold every given month; all of them when no month is given.
    public static List<string> GetSeasonsForMonth(LeaderboardMonths month) =>
        [.. DefaultSeasons.Where(season => season.Value.HasFlag(month)).Select(season => season.Key)];
}
