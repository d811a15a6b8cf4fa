using Verrow.Common;

namespace Hollyrest;

/// Somebody's place in a leaderboard; 0 for none yet.
public sealed record LeaderboardItemData(long Position, string Score, ProfileData ProfileData);

/// A leaderboard, as far as it was asked for.
public sealed record LeaderboardSectionData(
    string Title,
    List<LeaderboardItemData> LeaderboardItemsData,
    LeaderboardsEnums.LeaderboardSeasons Season,
    LeaderboardItemData? UserItemData,
    LeaderboardFetchProcess FetchProcess);
