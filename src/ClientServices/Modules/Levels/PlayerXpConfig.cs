namespace Kinloft.Client.PlayerXp;

public class PlayerXpConfig
{
    /// Counts experience and takes levels on the device too, and tells the server later.
    public bool OfflineSupport { get; set; }

    /// Otherwise the game hears that a level is ready, and takes it when it wants.
    public bool AutomaticLevelUp { get; set; } = true;

    /// Otherwise the game hears that there is a new level table.
    public bool AutomaticMigration { get; set; } = true;

    public bool DelayLoadingUntilLogin { get; set; } = true;
    public bool NoLocalCache { get; set; }
}
