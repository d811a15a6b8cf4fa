namespace Kinloft.Client.Services;

/// Raises the events that the server pushes as domain events. An event type is registered together with its first handler.
public static class ServerEvents
{
    static readonly ILogger logger = LogManager.Instance.GetLogger(null);
    static readonly Dictionary<string, Action<byte[]>> forwarders = [];

    /// Of two types with the same event name, the first one gets the events.
    public static void RegisterServerEvent<T>() => forwarders.TryAdd(ServerEventDataAttribute.EventNameOf(typeof(T)), Forward<T>);

    /// Events that nobody listens for are dropped.
    public static void Handle(string eventName, byte[] data)
    {
        try
        {
            forwarders.GetValueOrDefault(eventName)?.Invoke(data);
        }
        catch (Exception exception)
        {
            logger.Error("Exception forwarding server event for eventName {0}: {1}", eventName, exception);
        }
    }

    static void Forward<T>(byte[] data)
    {
        if (CommonServiceFactory.GetService<IServerEventsSerializer>().Deserialize<T>(data) is { } received) DomainEvents.Raise(received);
    }
}
