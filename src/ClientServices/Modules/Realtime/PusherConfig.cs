namespace Kinloft.Client.Services;

/// How the game wants its realtime connection.
public class PusherConfig
{
    /// Reads events; without one, the services' own is taken.
    public IJsonSerializer? Serializer { get; set; }

    /// Between two looks for new events; without it, every frame has one.
    public float? EventWaitSeconds { get; set; }

    public bool DisconnectOnPause { get; set; } = true;
    public bool DisconnectOnConnectivityLoss { get; set; } = true;
    public float WaitForConnectivityLossReconnectionCheckSeconds { get; set; } = 1;

    /// A channel that hasn't been joined after so long is tried once more and then given up.
    public TimeSpan StaleAuthTimeout { get; set; } = TimeSpan.FromSeconds(60);

    /// How long a broken connection may wait before a new one takes its place.
    public TimeSpan WaitingToReconnectTimeout { get; set; } = TimeSpan.FromSeconds(1);
}
