namespace Kinloft.Client.Services;

/// Options of the realtime client. The cluster is the server's host and port.
public record RealtimeOptions(string Cluster, bool UseTls, IChannelAuthorizer? Authorizer)
{
    /// Timeout for connecting, interval of the keep-alive pings, and timeout for their responses.
    public TimeSpan ResponseTimeout { get; init; } = TimeSpan.FromSeconds(15);
}
