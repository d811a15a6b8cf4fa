namespace Aldervane.Ads.Listeners;

/// Receives the callbacks of an ad network and passes them to handlers. Each derived interface defines the callbacks of one ad type, or of the initialisation.
public interface IEventsListener
{
    CallbackHandlers Handlers { get; }
}

public abstract class EventsListener(IAdsEventsDispatcher? dispatcher) : IEventsListener
{
    public CallbackHandlers Handlers { get; } = new(dispatcher);
}

public sealed class MediatorEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IMediatorEventsListener;
public sealed class InterstitialEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IInterstitialEventsListener;
public sealed class RewardedEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IRewardedEventsListener;
public sealed class OfferWallEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IOfferWallEventsListener;
public sealed class AdViewEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IAdViewEventsListener;
