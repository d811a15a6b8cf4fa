using Aldervane.Ads.Enums;

namespace Aldervane.Ads.Listeners;

/// The listeners of each provider: all its adapters share them.
public interface IEventsListenerProvider
{
    IMediatorEventsListener? GetMediatorEventsListener(ProviderType providerType);
    IInterstitialEventsListener? GetInterstitialEventsListener(ProviderType providerType);
    IRewardedEventsListener? GetRewardedEventsListener(ProviderType providerType);
    IOfferWallEventsListener? GetOfferWallEventsListener(ProviderType providerType);
    IAdViewEventsListener? GetBannerEventsListener(ProviderType providerType);
    void SetEventsListenerFactory(ProviderType providerType, IEventsListenerFactory factory);
}

/// Creates the event listeners of one ad provider; null for ad types that it doesn't serve.
public interface IEventsListenerFactory
{
    IMediatorEventsListener? GetMediatorEventsListener();
    IInterstitialEventsListener? GetInterstitialEventsListener();
    IRewardedEventsListener? GetRewardedEventsListener();
    IOfferWallEventsListener? GetOfferWallEventsListener();
    IAdViewEventsListener? GetBannerEventsListener();
}
