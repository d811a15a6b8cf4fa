namespace Aldervane.Ads.Listeners;

/// Hears what networks call back. Each kind names its callbacks; handlers are added to those that are there.
public interface IEventsListener
{
    CallbackHandlers Handlers { get; }
}

/// One that only hands on what it hears.
public abstract class EventsListener(IAdsEventsDispatcher? dispatcher) : IEventsListener
{
    public CallbackHandlers Handlers { get; } = new(dispatcher);
}

public sealed class MediatorEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IMediatorEventsListener;
public sealed class InterstitialEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IInterstitialEventsListener;
public sealed class RewardedEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IRewardedEventsListener;
public sealed class OfferWallEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IOfferWallEventsListener;
public sealed class AdViewEventsListener(IAdsEventsDispatcher? dispatcher) : EventsListener(dispatcher), IAdViewEventsListener;
