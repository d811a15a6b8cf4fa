namespace Kinloft.Client.Services;

/// Raised for realtime events other than the game's own server events.
public record PusherDomainEvent(string Name, string Data) : IDomainEvent;

/// Raised when the player's own channel was joined, also after each reconnect. Earlier pushes are lost, so handlers have to refresh their data.
public record UserChannelJoinedEvent : IDomainEvent;

/// Data of a realtime event named "ServerEvent".
public class ServerPusherEvent
{
    public string? Base64Data { get; set; }
    public string? Type { get; set; }
}
