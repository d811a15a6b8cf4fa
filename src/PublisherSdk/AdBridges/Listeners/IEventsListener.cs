namespace Aldervane.Ads.Listeners;

/// Hears what networks call back. Each kind names its callbacks; handlers are added to those that are there.
public interface IEventsListener
{
    CallbackHandlers Handlers { get; }
}

public sealed class MediatorEventsListener(IAdsEventsDispatcher? dispatcher) : IMediatorEventsListener { public CallbackHandlers Handlers { get; } = new(dispatcher); }
public sealed class InterstitialEventsListener(IAdsEventsDispatcher? dispatcher) : IInterstitialEventsListener { public CallbackHandlers Handlers { get; } = new(dispatcher); }
public sealed class RewardedEventsListener(IAdsEventsDispatcher? dispatcher) : IRewardedEventsListener { public CallbackHandlers Handlers { get; } = new(dispatcher); }
public sealed class OfferWallEventsListener(IAdsEventsDispatcher? dispatcher) : IOfferWallEventsListener { public CallbackHandlers Handlers { get; } = new(dispatcher); }
public sealed class AdViewEventsListener(IAdsEventsDispatcher? dispatcher) : IAdViewEventsListener { public CallbackHandlers Handlers { get; } = new(dispatcher); }
