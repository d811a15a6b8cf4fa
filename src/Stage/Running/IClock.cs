namespace Stage;

/// Whose time counts: this machine's, a server's, or a test's.
public interface IClock
{
    /// In UTC.
    DateTime Now { get; }
}

public sealed class LocalClock : IClock
{
    public DateTime Now => Loop.UtcNow;
}

/// Stands still until somebody sets it.
public sealed class FixedClock : IClock
{
    public DateTime Now { get; set; }
}
