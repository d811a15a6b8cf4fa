namespace Hollyrest;

/// How many trees all players have planted together, and by its id how many the player.
public sealed record OneTreePlantedStatusData(long CommunityCount, Dictionary<int, OneTreePlantedUserData> UsersStatus);
