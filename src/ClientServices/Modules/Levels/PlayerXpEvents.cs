namespace Kinloft.Client.PlayerXp;

// They are used again: keep copies of what they hold.

public class PlayerXpChangedEvent : IDomainEvent, IResettable
{
    public long OldXp { get; set; }
    public long NewXp { get; set; }

    public void Reset() => (OldXp, NewXp) = (0, 0);
}

public class PlayerXpLevelUpEvent : IDomainEvent, IResettable
{
    public int OldLevel { get; set; }
    public int NewLevel { get; set; }
    public InventoryTransactionResponse? Rewards { get; set; }

    /// Several levels can come at once.
    public bool HasReached(int level) => OldLevel < level && level <= NewLevel;

    public void Reset() => (OldLevel, NewLevel, Rewards) = (0, 0, null);
}

/// The player may take a level; nobody has done it yet.
public class PlayerXpLevelReadyEvent : IDomainEvent;

public class PlayerXpMigrationNeededEvent : IDomainEvent;

/// Another level table applies.
public class PlayerXpConfigurationChangedEvent : IDomainEvent;
