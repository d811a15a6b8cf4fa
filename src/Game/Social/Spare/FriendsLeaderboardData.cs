namespace Hollyrest;

/// How the player's friends do, and the pictures that stand in for those who are missing.
public sealed record FriendsLeaderboardData(List<LeaderboardItemData>? Friends, List<string> BlurredImages, bool IsLoggedIntoFacebook, bool IsFacebookRewarded)
{
    public bool HasFriends => Friends is { Count: > 0 };
}
