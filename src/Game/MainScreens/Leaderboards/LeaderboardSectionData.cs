using Verrow.Common;

namespace Hollyrest;

/// A player's rank and score in a leaderboard. Position is 0 for a player without a rank.
public sealed record LeaderboardItemData(long Position, string Score, ProfileData ProfileData);

/// The loaded part of a leaderboard, the player's own entry, and the process that fetches more.
public sealed record LeaderboardSectionData(
    string Title,
    List<LeaderboardItemData> LeaderboardItemsData,
    LeaderboardsEnums.LeaderboardSeasons Season,
    LeaderboardItemData? UserItemData,
    LeaderboardFetchProcess FetchProcess);
