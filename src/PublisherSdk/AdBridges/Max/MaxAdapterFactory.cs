using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Services;
using Aldervane.Ads.Util;

namespace Corrowin.Ads.Max;

/// Creates and caches the main mediator's adapters. Each starts with the user info and test mode that are set when it is created.
public sealed class MaxAdapterFactory(AdsPrivacyFlagsService privacyFlagsService, IEventsListenerProvider? listeners)
{
    UserInfo userInfo = new();
    bool isDebug;
    MaxAdapter? max, amazonMax;

    public void SetTestMode(bool testMode) => isDebug = testMode;
    public void SetUserInfo(UserInfo info) => userInfo = info;

    public MaxAdapter GetMaxAdapter() => max ??= new AndroidMaxAdapter(DemandConfigFactory.GetMax(), userInfo, isDebug, listeners);
    public MaxAdapter GetAmazonMaxAdapter() => amazonMax ??=
        new AndroidAmazonMaxAdapter(DemandConfigFactory.GetAmazon(), DemandConfigFactory.GetMax(), userInfo, isDebug, privacyFlagsService, listeners);

    public MaxAdapter GetBannerAdapter() => Get(AdType.BANNER);
    public MaxAdapter GetInterstitialAdapter() => Get(AdType.INTERSTITIAL);
    public MaxAdapter GetRewardedAdapter() => Get(AdType.REWARDED);

    /// The adapter through which the main mediator is initialised.
    public MaxAdapter GetInitAdapter() => Get(AdType.BANNER, AdType.REWARDED, AdType.INTERSTITIAL);

    MaxAdapter Get(params AdType[] adTypes) =>
        AmazonDemand.IsBiddingThrough(ProviderType.MAX, MaxAdapter.ExistsAmazonMediator, adTypes) ? GetAmazonMaxAdapter() : GetMaxAdapter();
}
