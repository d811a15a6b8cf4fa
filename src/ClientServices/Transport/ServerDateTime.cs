using Stage;

namespace Kinloft.Client.Services;

/// The server's clock as last heard of, which goes on with real time whatever happens to the device's own clock. While the machine sleeps it stands still:
/// after that it is right again with the next answer.
public sealed class ServerDateTime(DateTime serverTimeUtc)
{
    readonly double secondsSinceServerTime = GetSecondsSinceStartup();

    public DateTime UtcNow => serverTimeUtc.AddSeconds(GetSecondsSinceStartup() - secondsSinceServerTime);

    public static double GetSecondsSinceStartup() => Loop.RealTime;

    public static implicit operator ServerDateTime(DateTime time) => new(time);
    public static implicit operator DateTime(ServerDateTime time) => time.UtcNow;
}

/// The time that the server goes by.
public sealed class ServerClock : IClock
{
    public DateTime Now => NetworkService.ApproximateServerTime.UtcNow;
}
