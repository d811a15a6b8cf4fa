namespace Kinloft.Client.Services;

/// A realtime event that isn't one of the game's own server events.
public record PusherDomainEvent(string Name, string Data) : IDomainEvent;

/// From now on the player's game hears what the server pushes to it. What was pushed before is lost, also after each break of the connection: ask for it.
public record PushesBeginEvent : IDomainEvent;

/// What a realtime event named "ServerEvent" carries.
public class ServerPusherEvent
{
    public string? Base64Data { get; set; }
    public string? Type { get; set; }
}
