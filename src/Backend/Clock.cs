using Stage;

namespace Hollyrest.Backend;

/// The time that the server goes by. Tests and developers move it.
public sealed class Clock : IClock
{
    public TimeSpan Offset { get; set; }

    /// Offset that testers have set in the game. The game adds it to the server's time by itself, so it isn't part of the time in responses.
    public TimeSpan Override { get; set; }

    public DateTime ReportedTime => Loop.UtcNow + Offset;

    public DateTime Now
    {
        get => ReportedTime + Override;
        set => Offset = value.ToUniversalTime() - Loop.UtcNow - Override;
    }
}
