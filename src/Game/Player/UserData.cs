namespace Hollyrest;

/// Cached data of a player: the one who plays, or another whose profile was fetched.
public sealed class UserData(int id)
{
    public int Id { get; } = id;
    public ProfileData? Profile { get; set; }

    /// Ids of the player's entries, by challenge.
    public Dictionary<int, string>? ChallengeEntries { get; set; }

    public InventoryData? Inventory { get; set; }

    /// Null until somebody has asked for it.
    public OneTreePlantedUserData? OneTreePlanted { get; set; }

    public bool IsNew => ChallengeEntries is not { Count: > 0 };
}
