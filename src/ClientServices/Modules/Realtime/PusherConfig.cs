namespace Kinloft.Client.Services;

public class PusherConfig
{
    /// Serializer for events; null for that of the services.
    public IJsonSerializer? Serializer { get; set; }

    /// Seconds between two checks for new events; null to check in every frame.
    public float? EventWaitSeconds { get; set; }

    public bool DisconnectOnPause { get; set; } = true;
    public bool DisconnectOnConnectivityLoss { get; set; } = true;
    public float WaitForConnectivityLossReconnectionCheckSeconds { get; set; } = 1;

    /// Time after which a pending subscription is retried once, and then given up.
    public TimeSpan StaleAuthTimeout { get; set; } = TimeSpan.FromSeconds(60);

    /// Maximum time that a broken connection may wait for its next attempt before it is replaced.
    public TimeSpan WaitingToReconnectTimeout { get; set; } = TimeSpan.FromSeconds(1);
}
