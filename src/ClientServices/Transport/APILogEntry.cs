using Stage;

namespace Kinloft.Client.Services.Networking;

/// Entry of the audit log: one request with its size and its times.
public sealed class APILogEntry(string endpoint, string httpMethod, string requestId, string callstack, NetworkRequestPriority priority)
{
    public string EndPoint { get; } = endpoint;
    public string HttpMethod { get; } = httpMethod;

    /// Stack trace of the moment at which the request was sent.
    public string CallStack { get; } = callstack;
    public bool Expanded { get; set; }
    public int UpBytes { get; set; }
    public int DownBytes { get; set; }
    public DateTime Timestamp { get; } = Loop.UtcNow;
    public DateTime? ResultTimestamp { get; set; }
    public string RequestId { get; } = requestId;
    public bool HasDependencies { get; set; }
    public NetworkRequestPriority Priority { get; } = priority;
}
