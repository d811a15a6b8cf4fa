using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Services;
using Aldervane.Ads.Util;
using Platform = Kinloft.Common.Platform;

namespace Corrowin.Ads.Max;

/// Adds the main mediator to the ads.
public sealed class AdsMaxPackage() : GenericSdkPackageSetup(PackageInfo)
{
    public static readonly AldervaneSdkPackage PackageInfo = new(146, "com.corrowin.sdk.ads.max", "adsmax", "4.0.0");

    public static void Register() => AldervaneSdkPackageSetupRepository.RegisterPackage(new AdsMaxPackage());

    public override void Init()
    {
        var privacy = AldervaneServiceFactory.GetService<AdsPrivacyFlagsService>();
        var listeners = AldervaneServiceFactory.GetServiceIfExists<IEventsListenerProvider>();
        var dispatcher = AldervaneServiceFactory.GetServiceIfExists<IAdsEventsDispatcher>();
        listeners?.SetEventsListenerFactory(ProviderType.MAX, new MaxEventsListenerFactory(Platform.Android, dispatcher));
        AldervaneServiceFactory.GetService<AdsServiceRepository>().AddMediatorService(
            new MaxAdsMediatorService(AldervaneServiceFactory.GetService<AdsAdapterRepository>(), new(privacy, listeners), privacy));
    }
}

public sealed class MaxAdsMediatorService(AdsAdapterRepository adapters, MaxAdapterFactory factory, AdsPrivacyFlagsService privacyFlagsService)
    : IAdsMediatorService
{
    public void RegisterAdapters(bool testMode, UserInfo userInfo)
    {
        factory.SetUserInfo(userInfo);
        factory.SetTestMode(testMode);
        var manager = new MaxManager(factory.GetInitAdapter(), privacyFlagsService, DemandConfigFactory.GetMax());
        adapters.AddProviderManager(ProviderType.MAX, manager, isMainProvider: true);
        adapters.AddMediatorAdapter(AdType.BANNER, factory.GetBannerAdapter());
        adapters.AddMediatorAdapter(AdType.INTERSTITIAL, factory.GetInterstitialAdapter());
        adapters.AddMediatorAdapter(AdType.REWARDED, factory.GetRewardedAdapter());
        adapters.AddProviderAdapter(ProviderType.MAX, factory.GetMaxAdapter());
        adapters.AddAmazonMediatorAdapter(ProviderType.MAX, factory.GetAmazonMaxAdapter());
    }
}

public sealed class MaxEventsListener
    : MessageReceiver<MaxEventsListener>, IMediatorEventsListener, IInterstitialEventsListener, IRewardedEventsListener, IAdViewEventsListener;
public sealed class MaxEventsListenerFactory(Platform platform, IAdsEventsDispatcher? dispatcher)
    : EventsListenerFactory<MaxEventsListener>(platform, dispatcher);
