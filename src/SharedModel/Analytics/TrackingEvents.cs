namespace Kinloft.Common.Analytics;

public interface ITrackingEvent
{
    int UserId { get; }
    string EventName { get; }
}

/// Base class of events that list their values by name.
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

/// Delivers events to the subscribers of their type or a base type. The subscribers are static, so all instances share them.
public class TrackingEventService : ITrackingEventService
{
    static readonly List<(Type Type, Handler Handler)> subscribers = [];

    public void Subscribe<T>(Handler handler) where T : ITrackingEvent => subscribers.Add((typeof(T), handler));

    /// Reentrant: a handler may add subscribers, which get the event too.
    public void Publish(ITrackingEvent trackingEvent)
    {
        var type = trackingEvent.GetType();
        for (var index = 0; index < subscribers.Count; index++)
            if (type == subscribers[index].Type || type.IsSubclassOf(subscribers[index].Type)) subscribers[index].Handler(trackingEvent);
    }
}
