using Stage;

namespace Kinloft.Client.Services;

public interface IClock
{
    /// In UTC.
    DateTime Now { get; }
}

public sealed class LocalClock : IClock
{
    public DateTime Now => Loop.UtcNow;
}

public sealed class FixedClock : IClock
{
    public DateTime Now { get; set; }
}
