using Stage;

namespace Kinloft.Client.Services;

/// Raised twice per change. When the connection is lost, the second event has the request and the reason.
public class ConnectivityChangedEvent : IDomainEvent
{
    public bool IsOnline { get; set; }
    public NetworkRequest? NetworkRequest { get; set; }
    public string? OfflineReason { get; set; }
}

public class SlowNetworkStatusChangedEvent : IDomainEvent
{
    public bool IsNetworkSlow { get; set; }
    public WebRequest? NetworkRequest { get; set; }
    public string? OfflineReason { get; set; }
}

public class MaintenanceModeEvent : IDomainEvent
{
    public bool OnMaintenance { get; set; }
    public string? ErrorMessage { get; set; }
}
