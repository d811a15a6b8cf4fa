namespace Hollyrest;

/// Number of trees that all players have planted together, and the player's own trees by user id.
public sealed record OneTreePlantedStatusData(long CommunityCount, Dictionary<int, OneTreePlantedUserData> UsersStatus);
