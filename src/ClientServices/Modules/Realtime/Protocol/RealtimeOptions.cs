namespace Kinloft.Client.Services;

/// The cluster is the host and port where the realtime server is found.
public record RealtimeOptions(string Cluster, bool UseTls, IChannelAuthorizer? Authorizer)
{
    /// A server that is silent for so long, even when it is asked for a sign of life, is given up.
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(15);
}
