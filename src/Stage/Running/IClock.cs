namespace Stage;

/// Source of the current time: this machine's clock, a server's or a test's.
public interface IClock
{
    /// In UTC.
    DateTime Now { get; }
}

public sealed class LocalClock : IClock
{
    public DateTime Now => Loop.UtcNow;
}

/// Clock for tests, which only moves when it is set.
public sealed class FixedClock : IClock
{
    public DateTime Now { get; set; }
}
