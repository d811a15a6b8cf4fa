namespace Aldervane;

/// The clocks for time limits such as frequency caps and cooldowns.
public interface IClockProvider
{
    /// The server's time, which is the same for all players, or the device's time if no server provides one.
    DateTime GetServerTime();

    DateTime GetDeviceTime();
}

public sealed class DefaultClock : IClockProvider
{
    public static readonly DefaultClock Shared = new();

    public DateTime GetServerTime() => Loop.UtcNow;
    public DateTime GetDeviceTime() => Loop.UtcNow;
}
