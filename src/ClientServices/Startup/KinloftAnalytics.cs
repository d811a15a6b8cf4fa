namespace Kinloft.Client.Services;

/// Forwards the services' analytics events to a callback of the game.
public static class KinloftAnalytics
{
    public static Action<string, Dictionary<string, object?>>? EventTracker { get; private set; }

    public static bool HasTracker => EventTracker is not null;

    public static void TrackEventsWith(Action<string, Dictionary<string, object?>>? tracker) => EventTracker = tracker;

    public static void TrackEvent(string eventName, Dictionary<string, object?> props) => EventTracker?.Invoke(eventName, props);
}
