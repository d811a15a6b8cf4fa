using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Services;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Adapters;

/// Creates and caches the adapters of all ad networks except the main mediator. Each starts with the user info and test mode that are set when it is created.
public sealed class DefaultAdapterFactory(AdsPrivacyFlagsService privacyFlagsService, IEventsListenerProvider? listeners)
{
    UserInfo userInfo = new();
    bool isDebug;

    TapjoyAdapter? tapjoy;
    NimbusAdapter? nimbus, amazonNimbus;
    SoomlaAdapter? soomla;
    FacebookAdapter? facebook;
    PlatformHelper? platformHelper;

    public void SetTestMode(bool testMode) => isDebug = testMode;
    public void SetUserInfo(UserInfo info) => userInfo = info;

    public TapjoyAdapter GetTapjoyAdapter() => tapjoy ??= new AndroidTapjoyAdapter(DemandConfigFactory.GetTapjoy(), userInfo, isDebug, listeners);
    public NimbusAdapter GetNimbusAdapter() => nimbus ??= new AndroidNimbusAdapter(DemandConfigFactory.GetNimbus(), userInfo, isDebug, listeners);
    public NimbusAdapter GetAmazonNimbusAdapter() => amazonNimbus ??=
        new AndroidAmazonNimbusAdapter(DemandConfigFactory.GetAmazon(), DemandConfigFactory.GetNimbus(), userInfo, isDebug, privacyFlagsService, listeners);
    public SoomlaAdapter GetSoomlaAdapter() => soomla ??= new AndroidSoomlaAdapter(DemandConfigFactory.GetSoomla(), userInfo, isDebug, listeners);
    public FacebookAdapter GetFacebookAdapter() => facebook ??= new AndroidFacebookAdapter();
    public PlatformHelper GetPlatformHelper() => platformHelper ??= new AndroidHelper();

    public MediatorAdapter GetOfferWallAdapter() => GetTapjoyAdapter();

    /// Always the adapter without the second ad source, which doesn't bid for these banners.
    public MediatorAdapter GetRtbBannerAdapter() => GetNimbusAdapter();
    public MediatorAdapter GetRtbInterstitialAdapter() => GetRtbAdapter(AdType.INTERSTITIAL);
    public MediatorAdapter GetRtbRewardedAdapter() => GetRtbAdapter(AdType.REWARDED);

    /// Null: the bidder has no offer wall.
    public MediatorAdapter? GetRtbOfferWallAdapter() => null;

    /// The adapter through which the bidder is initialised.
    public MediatorAdapter GetRtbInitAdapter() => GetRtbAdapter(AdType.INTERSTITIAL, AdType.REWARDED);

    NimbusAdapter GetRtbAdapter(params AdType[] adTypes) =>
        AmazonDemand.IsBiddingThrough(ProviderType.NIMBUS, NimbusAdapter.ExistsAmazonMediator, adTypes) ? GetAmazonNimbusAdapter() : GetNimbusAdapter();
}
