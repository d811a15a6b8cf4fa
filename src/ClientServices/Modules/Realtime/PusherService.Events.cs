using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

// Queue that brings events from the connection's threads to the main thread.
public sealed partial class PusherService
{
    public void MarshalNetworkRequest(NetworkRequest request) => events.Enqueue(() => NetworkService.QueueNetworkRequest(request));

    /// Handles one event per frame, so that a burst of events doesn't cause a long frame.
    IEnumerator PumpEvents()
    {
        while (true)
        {
            if (events.TryDequeue(out var action)) Guarded(action);
            else if (config.EventWaitSeconds is { } seconds)
            {
                yield return Wait.RealSeconds(seconds);
                continue;
            }
            yield return null;
        }
    }

    static void Guarded(Action action)
    {
        try { action(); }
        catch (Exception exception) { Log($"Swallowing exception from event queue: {exception.GetBaseException()}"); }
    }

    void HandleEvent(string eventName, ChannelMessage message)
    {
        try
        {
            string data = message.Text;
            if (eventName == ServerEvent.EventNameConstant) HandleServerEvent(data);
            else
            {
                events.Enqueue(() => DomainEvents.Raise(new PusherDomainEvent(eventName, data)));
                DiagnosticLog($"Enqueue pusher event: {eventName}\n{data}");
            }
        }
        catch (Exception exception) { Log($"Exception from Handle: {exception}"); }
    }

    void HandleServerEvent(string data)
    {
        var received = serializer.Deserialize<ServerPusherEvent>(data)!;
        byte[] bytes = Convert.FromBase64String(received.Base64Data!);
        events.Enqueue(() => ServerEvents.Handle(received.Type!, bytes));
        DiagnosticLog($"Enqueue pusher server event: {received.Type}\n{received.Base64Data}");
    }
}
