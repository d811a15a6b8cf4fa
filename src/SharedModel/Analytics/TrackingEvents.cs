namespace Kinloft.Common.Analytics;

public interface ITrackingEvent
{
    int UserId { get; }
    string EventName { get; }
}

/// An event that can tell its values by their names.
public abstract class AnalyticsEvent : ITrackingEvent
{
    public virtual int UserId { get; set; }
    public abstract string EventName { get; }

    public abstract void ToEventSpec(Dictionary<string, object?> values);
}

public delegate void Handler(ITrackingEvent trackingEvent);

public interface ITrackingEventService
{
    void Subscribe<T>(Handler handler) where T : ITrackingEvent;
    void Publish(ITrackingEvent trackingEvent);
}

/// Hands events to whoever has asked for their class or a base of it. All services have the same subscribers.
public class TrackingEventService : ITrackingEventService
{
    static readonly List<(Type Type, Handler Handler)> subscribers = [];

    public void Subscribe<T>(Handler handler) where T : ITrackingEvent => subscribers.Add((typeof(T), handler));

    /// Who subscribes meanwhile hears the event too.
    public void Publish(ITrackingEvent trackingEvent)
    {
        var type = trackingEvent.GetType();
        for (var index = 0; index < subscribers.Count; index++)
            if (type == subscribers[index].Type || type.IsSubclassOf(subscribers[index].Type)) subscribers[index].Handler(trackingEvent);
    }
}
