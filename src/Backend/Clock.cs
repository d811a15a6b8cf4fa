namespace Hollyrest.Backend;

/// The time that the server goes by. Tests and developers move it.
public sealed class Clock
{
    public TimeSpan Ahead { get; set; }

    public DateTime Now
    {
        get => DateTime.UtcNow + Ahead;
        set => Ahead = value.ToUniversalTime() - DateTime.UtcNow;
    }
}
