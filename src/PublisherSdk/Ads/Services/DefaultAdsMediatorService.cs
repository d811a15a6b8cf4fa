using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Managers;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Services;

/// Registers the adapters of the offer wall, of the bidder and of the provider without ads. The main mediator has a package of its own.
public sealed class DefaultAdsMediatorService(AdsAdapterRepository adapters, DefaultAdapterFactory factory, AdsPrivacyFlagsService privacy)
    : IAdsMediatorService
{
    public void RegisterAdapters(bool testMode, UserInfo userInfo)
    {
        factory.SetUserInfo(userInfo);
        factory.SetTestMode(testMode);
        adapters.AddProviderManager(ProviderType.TAPJOY, new TapjoyManager(factory.GetTapjoyAdapter(), privacy, DemandConfigFactory.GetTapjoy()), false);
        adapters.AddMediatorAdapter(AdType.OFFERWALL, factory.GetOfferWallAdapter());
        adapters.AddProviderManager(ProviderType.NIMBUS, new NimbusManager(factory.GetRtbInitAdapter(), privacy, DemandConfigFactory.GetNimbus()), false);
        adapters.AddRtbMediatorAdapter(AdType.BANNER, factory.GetRtbBannerAdapter());
        adapters.AddRtbMediatorAdapter(AdType.INTERSTITIAL, factory.GetRtbInterstitialAdapter());
        adapters.AddRtbMediatorAdapter(AdType.REWARDED, factory.GetRtbRewardedAdapter());
        adapters.AddRtbMediatorAdapter(AdType.OFFERWALL, factory.GetRtbOfferWallAdapter());
        adapters.AddProviderManager(ProviderType.SOOMLA, new SoomlaManager(factory.GetSoomlaAdapter(), privacy, DemandConfigFactory.GetSoomla()), false);
        (adapters.PlatformHelper, adapters.FacebookAdapter) = (factory.GetPlatformHelper(), factory.GetFacebookAdapter());
        adapters.AddProviderAdapter(ProviderType.TAPJOY, factory.GetTapjoyAdapter());
        adapters.AddProviderAdapter(ProviderType.NIMBUS, factory.GetNimbusAdapter());
        adapters.AddAmazonMediatorAdapter(ProviderType.NIMBUS, factory.GetAmazonNimbusAdapter());
        adapters.AddProviderAdapter(ProviderType.SOOMLA, factory.GetSoomlaAdapter());
    }
}
