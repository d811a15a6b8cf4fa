namespace Kinloft.Client.Services;

/// The first ones are the protocol's own and come from the server. It may send others.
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
