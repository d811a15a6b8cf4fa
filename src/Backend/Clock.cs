using Stage;

namespace Hollyrest.Backend;

/// The time that the server goes by. Tests and developers move it.
public sealed class Clock
{
    public TimeSpan Ahead { get; set; }

    public DateTime Now
    {
        get => Loop.UtcNow + Ahead;
        set => Ahead = value.ToUniversalTime() - Loop.UtcNow;
    }
}
