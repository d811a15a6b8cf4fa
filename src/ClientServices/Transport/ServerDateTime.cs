using Stage;

namespace Kinloft.Client.Services;

/// Estimate of the server's time: its last response plus the time elapsed since, independent of the device's clock. After the machine has slept, the estimate
/// is behind until the next response.
public sealed class ServerDateTime(DateTime serverTimeUtc)
{
    readonly double secondsSinceServerTime = GetSecondsSinceStartup();

    public DateTime UtcNow => serverTimeUtc.AddSeconds(GetSecondsSinceStartup() - secondsSinceServerTime);

    public static double GetSecondsSinceStartup() => Loop.RealTime;

    public static implicit operator ServerDateTime(DateTime time) => new(time);
    public static implicit operator DateTime(ServerDateTime time) => time.UtcNow;
}

public sealed class ServerClock : IClock
{
    public DateTime Now => NetworkService.ApproximateServerTime.UtcNow;
}
