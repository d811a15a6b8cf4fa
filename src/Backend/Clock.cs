using Stage;

namespace Hollyrest.Backend;

/// The time that the server goes by. Tests and developers move it.
public sealed class Clock : IClock
{
    public TimeSpan Ahead { get; set; }

    /// How far testers have moved it from within the game, which adds that by itself to the time that it is told.
    public TimeSpan Override { get; set; }

    public DateTime Told => Loop.UtcNow + Ahead;

    public DateTime Now
    {
        get => Told + Override;
        set => Ahead = value.ToUniversalTime() - Loop.UtcNow - Override;
    }
}
