namespace Hollyrest;

/// What the game knows of a player: the one who plays, or another whom it has looked up.
public sealed class UserData(int id)
{
    public int Id { get; } = id;
    public ProfileData? Profile { get; set; }

    /// The player's entry in each challenge.
    public Dictionary<int, string>? ChallengeEntries { get; set; }

    public InventoryData? Inventory { get; set; }

    /// Null until somebody has asked for it.
    public OneTreePlantedUserData? OneTreePlanted { get; set; }

    /// Hasn't taken part in any challenge.
    public bool IsNew => ChallengeEntries is not { Count: > 0 };
}
