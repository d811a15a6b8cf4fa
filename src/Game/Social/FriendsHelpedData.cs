namespace Hollyrest;

/// The experience that the player earned by lending, and the players who borrowed.
public sealed record FriendsHelpedData(int Experience, List<ProfileData>? UserProfiles)
{
    public bool HasRewards => Experience != 0 && UserProfiles is not null;
}
