namespace Kinloft.Client.PlayerXp;

// Pooled events: the objects are reused, so handlers have to copy what they keep.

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

    /// Whether this event covers the level. Several levels can be reached at once.
    public bool HasReached(int level) => OldLevel < level && level <= NewLevel;

    public void Reset() => (OldLevel, NewLevel, Rewards) = (0, 0, null);
}

/// Raised when the player can claim a level that wasn't claimed automatically.
public class PlayerXpLevelReadyEvent : IDomainEvent;

public class PlayerXpMigrationNeededEvent : IDomainEvent;

/// Another level table applies.
public class PlayerXpConfigurationChangedEvent : IDomainEvent;
