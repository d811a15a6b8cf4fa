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
    LeaderboardFetchProcess FetchProcess)
{
    /// As the player has left it: also after it was out of sight.
    public LeaderboardView? Left { get; set; }
}

/// How much of a leaderboard is there by now, and how far it is scrolled.
public sealed record LeaderboardView(List<LeaderboardItemData> Places, float Scrolled);
