namespace Aldervane;

/// Whose clock counts for what players are allowed at a time.
public interface IClockProvider
{
    /// The same for everybody, where there is a server that tells it.
    DateTime GetServerTime();

    DateTime GetDeviceTime();
}

public sealed class DefaultClock : IClockProvider
{
    public static readonly DefaultClock Shared = new();

    public DateTime GetServerTime() => Loop.UtcNow;
    public DateTime GetDeviceTime() => Loop.UtcNow;
}
