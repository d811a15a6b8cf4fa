namespace Kinloft.Client.Services;

/// Errors of the realtime connection. Codes below 5000 belong to the protocol, and the server may send others.
public enum RealtimeError
{
    Unspecified = 0,
    TlsRequired = 4000,
    ApplicationUnknown = 4001,
    ApplicationDisabled = 4003,
    ConnectionQuotaExceeded = 4004,
    PathNotFound = 4005,
    ServerBusy = 4100,

    UnreadableMessage = 5000,
    AuthorizerMissing = 7500,
    ChannelRefused = 7501,
}
