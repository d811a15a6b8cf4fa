namespace Kinloft.Client.PlayerXp;

public class PlayerXpConfig
{
    /// Whether experience and levels are also calculated on the device, and sent to the server later.
    public bool OfflineSupport { get; set; }

    /// Whether levels are claimed automatically. Otherwise the game gets a <see cref="PlayerXpLevelReadyEvent"/> and claims them itself.
    public bool AutomaticLevelUp { get; set; } = true;

    /// Whether the player is migrated automatically to a level table with different rules. Otherwise the game gets a <see
    /// cref="PlayerXpMigrationNeededEvent"/>.
    public bool AutomaticMigration { get; set; } = true;

    public bool DelayLoadingUntilLogin { get; set; } = true;
    public bool NoLocalCache { get; set; }
}
