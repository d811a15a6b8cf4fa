using Kinloft.Common;

namespace Aldervane.Ads.Listeners;

/// Creates the event listeners of one ad network for the given platform. The interfaces of TReceiver define which ad types the network has; for all others the
/// listener is null.
public abstract class EventsListenerFactory<TReceiver>(Platform platform, IAdsEventsDispatcher? dispatcher)
    : IEventsListenerFactory where TReceiver : MessageReceiver<TReceiver>, new()
{
    public IMediatorEventsListener? GetMediatorEventsListener() =>
        Make<IMediatorEventsListener>(new MediatorEventsListener(dispatcher), static listener => new MediatorEventsListenerAndroid(listener));
    public IInterstitialEventsListener? GetInterstitialEventsListener() =>
        Make<IInterstitialEventsListener>(new InterstitialEventsListener(dispatcher), static listener => new InterstitialEventsListenerAndroid(listener));
    public IRewardedEventsListener? GetRewardedEventsListener() =>
        Make<IRewardedEventsListener>(new RewardedEventsListener(dispatcher), static listener => new RewardedEventsListenerAndroid(listener));
    public IOfferWallEventsListener? GetOfferWallEventsListener() =>
        Make<IOfferWallEventsListener>(new OfferWallEventsListener(dispatcher), static listener => new OfferWallEventsListenerAndroid(listener));
    public IAdViewEventsListener? GetBannerEventsListener() =>
        Make<IAdViewEventsListener>(new AdViewEventsListener(dispatcher), static listener => new AdViewEventsListenerAndroid(listener));

    T? Make<T>(T listener, Func<T, T> wrap) where T : class, IEventsListener =>
        !typeof(TReceiver).IsAssignableTo(typeof(T)) ? null
            : platform == Platform.iOS ? MessageReceiver<TReceiver>.GetInstance(dispatcher) as T
            : platform == Platform.Android ? wrap(listener)
            : listener;
}

public sealed class NimbusEventsListenerFactory(Platform platform, IAdsEventsDispatcher? dispatcher)
    : EventsListenerFactory<NimbusEventsListener>(platform, dispatcher);
public sealed class TapjoyEventsListenerFactory(Platform platform, IAdsEventsDispatcher? dispatcher)
    : EventsListenerFactory<TapjoyEventsListener>(platform, dispatcher);
public sealed class SoomlaEventsListenerFactory(Platform platform, IAdsEventsDispatcher? dispatcher)
    : EventsListenerFactory<SoomlaEventsListener>(platform, dispatcher);
