namespace Hollyrest;

/// Ranking of the player's friends, with the placeholder images for missing ones.
public sealed record FriendsLeaderboardData(List<LeaderboardItemData>? Friends, List<string> BlurredImages, bool IsLoggedIntoFacebook, bool IsFacebookRewarded)
{
    public bool HasFriends => Friends is { Count: > 0 };
}
