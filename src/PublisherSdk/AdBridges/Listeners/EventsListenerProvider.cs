using Aldervane.Ads.Enums;

namespace Aldervane.Ads.Listeners;

/// Creates event listeners lazily, one per provider and listener interface, and caches them.
public sealed class EventsListenerProvider : IEventsListenerProvider
{
    readonly Dictionary<ProviderType, IEventsListenerFactory> factories = [];
    readonly Dictionary<(ProviderType Provider, Type Kind), IEventsListener?> listeners = [];

    public IMediatorEventsListener? GetMediatorEventsListener(ProviderType providerType) =>
        Get(providerType, static factory => factory.GetMediatorEventsListener());
    public IInterstitialEventsListener? GetInterstitialEventsListener(ProviderType providerType) =>
        Get(providerType, static factory => factory.GetInterstitialEventsListener());
    public IRewardedEventsListener? GetRewardedEventsListener(ProviderType providerType) =>
        Get(providerType, static factory => factory.GetRewardedEventsListener());
    public IOfferWallEventsListener? GetOfferWallEventsListener(ProviderType providerType) =>
        Get(providerType, static factory => factory.GetOfferWallEventsListener());
    public IAdViewEventsListener? GetBannerEventsListener(ProviderType providerType) => Get(providerType, static factory => factory.GetBannerEventsListener());

    /// Listeners that were created by an earlier factory stay cached.
    public void SetEventsListenerFactory(ProviderType providerType, IEventsListenerFactory factory) => factories[providerType] = factory;

    T? Get<T>(ProviderType provider, Func<IEventsListenerFactory, T?> make) where T : class, IEventsListener
    {
        if (!listeners.TryGetValue((provider, typeof(T)), out var listener)) listeners[(provider, typeof(T))] = listener = make(factories[provider]);
        return (T?)listener;
    }
}
