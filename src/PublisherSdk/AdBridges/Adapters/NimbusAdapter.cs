using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Impression;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Services;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Adapters;

/// Adapter of the bidder, the network that takes part in real-time bidding (RTB).
public abstract class NimbusAdapter(DemandConfig demandConfig, UserInfo userInfo, bool isDebug, IEventsListenerProvider? listeners)
    : MediatorAdapter(demandConfig, userInfo, isDebug, listeners)
{
    protected static readonly NativeClass Bridge = new("com.aldervane.ads.NimbusBridge");

    public static bool ExistsAmazonMediator() => Bridge.Ask("existsAmazonNimbusMediator");

    public override ProviderType GetAdProvider() => ProviderType.NIMBUS;
    public override AdMediator GetAdMediator() => AdMediator.NIMBUS;
    public override ImpressionData GetImpressionData(string impressionDataJson) => new NimbusImpressionData(impressionDataJson);
}

public class AndroidNimbusAdapter(DemandConfig demandConfig, UserInfo userInfo, bool isDebug, IEventsListenerProvider? listeners)
    : NimbusAdapter(demandConfig, userInfo, isDebug, listeners)
{
    static readonly NativeClass mediator = new("com.aldervane.ads.networks.nimbus.NimbusMediator");
    static readonly string missingSdkFailure = NativeClass.CreateMissingSdkFailure("Nimbus");

    public override void Init()
    {
        SetEventListeners();
        InitNative();
        SetUp(AdType.INTERSTITIAL, "Interstitial");
        SetUp(AdType.REWARDED, "Rewarded");
    }

    protected virtual void SetEventListeners() => mediator.Register(this);

    protected virtual void InitNative()
    {
        string? publisherKey = (DemandConfig.GeneralDemandConfig as NimbusGeneralDemandConfig)?.PublisherKey;
        if (!Bridge.Ask("initNimbus", publisherKey, DemandConfig.ApiKey, IsDebug)) GetMediatorEventsListener()?.OnInitializationFailure("");
    }

    static void SetUp(AdType adType, string name)
    {
        Bridge.Call($"setNimbus{name}LoadTimeOut", AdsInternalConfig.GetNimbusTimeout(adType));
        Bridge.Call($"setNimbus{name}CloseButtonDelay", AdsInternalConfig.GetNimbusCloseButtonDelaySeconds(adType));
        var (shortest, longest) = (AdsInternalConfig.GetNimbusMinVideoDurationSeconds(adType), AdsInternalConfig.GetNimbusMaxVideoDurationSeconds(adType));
        Bridge.Call($"setNimbus{name}VideoDuration", shortest, longest);
    }

    public override void SetGdprConsent(bool consentStatus) => Bridge.Call("setNimbusGdprConsent", consentStatus);
    public override void SetDataSharingConsentStatus(bool consentStatus) =>
        Bridge.Call("setDataSharingConsentStatusNimbus", DataSharingConsentUtils.GetConsentString(consentStatus));

    public override void SetBannerLayout(int x, int y, int width, int height, int creativeWidth, int creativeHeight) =>
        Bridge.Call("setBannerLayoutNimbus", x, y, width, height);
    public override void HideBanner() => Bridge.Call("hideBannerNimbus");
    public override void FadeInBanner(float animationDuration) => Bridge.Call("fadeInBannerNimbus", animationDuration);
    public override void FadeOutBanner(float animationDuration) => Bridge.Call("fadeOutBannerNimbus", animationDuration);

    public override void LoadBanner(bool showAutomatically)
    {
        if (!Bridge.Ask("loadBannerNimbus", "banner")) GetBannerEventsListener()?.OnAdViewLoadFailed(missingSdkFailure);
    }

    public override void LoadInterstitial(float floorPrice)
    {
        if (!Bridge.Ask("loadInterstitialNimbus", "interstitial", floorPrice)) GetInterstitialEventsListener()?.OnInterstitialLoadFailed(missingSdkFailure);
    }

    public override void ShowInterstitial(string placementName) => Bridge.Call("showInterstitialNimbus");
    public override bool IsInterstitialAvailable() => Bridge.Ask("isInterstitialAvailableNimbus");
    public override void DismissInterstitial() => Bridge.Call("dismissInterstitialNimbus");

    public override void LoadRewarded(float floorPrice)
    {
        if (!Bridge.Ask("loadRewardedNimbus", "rewarded", floorPrice)) GetRewardedEventsListener()?.OnRewardedLoadFailed(missingSdkFailure);
    }

    public override void ShowRewarded(string placementName, Reward? reward) => Bridge.Call("showRewardedNimbus");
    public override bool IsRewardedAvailable() => Bridge.Ask("isRewardedAvailableNimbus");
    public override void DismissRewarded() => Bridge.Call("dismissRewardedNimbus");
}

/// Bidder adapter that also lets a second ad source bid, except for age-restricted players.
public sealed class AndroidAmazonNimbusAdapter(
    DemandConfig amazonDemandConfig, DemandConfig demandConfig, UserInfo userInfo, bool isDebug,
    AdsPrivacyFlagsService privacyFlagsService, IEventsListenerProvider? listeners)
    : AndroidNimbusAdapter(demandConfig, userInfo, isDebug, listeners)
{
    static readonly NativeClass mediator = new("com.aldervane.ads.networks.amazon.AmazonNimbusMediator");
    static readonly string missingSdkFailure = NativeClass.CreateMissingSdkFailure("Amazon");

    readonly AmazonDemand amazon = new(amazonDemandConfig, privacyFlagsService);

    protected override void SetEventListeners()
    {
        mediator.Register(("setInterstitialEventsListener", GetInterstitialEventsListener()), ("setRewardedEventsListener", GetRewardedEventsListener()));
        base.SetEventListeners();
    }

    protected override void InitNative()
    {
        base.InitNative();
        Bridge.Call("initAmazonNimbus", amazon.ApiKey, IsDebug);
    }

    public override void SetDataSharingConsentStatus(bool consentStatus)
    {
        base.SetDataSharingConsentStatus(consentStatus);
        Bridge.Call("setDataSharingConsentStatusAmazonNimbus", DataSharingConsentUtils.GetConsentString(consentStatus));
    }

    public override void LoadInterstitial(float floorPrice)
    {
        if (amazon.IsAgeRestricted) base.LoadInterstitial(floorPrice);
        else if (!Bridge.Ask("loadInterstitialAmazonNimbus", "interstitial", amazon.GetSlotUuid(AdType.INTERSTITIAL), floorPrice))
            GetInterstitialEventsListener()?.OnInterstitialLoadFailed(missingSdkFailure);
    }

    public override void LoadRewarded(float floorPrice)
    {
        if (amazon.IsAgeRestricted) base.LoadRewarded(floorPrice);
        else if (!Bridge.Ask("loadRewardedAmazonNimbus", "rewarded", amazon.GetSlotUuid(AdType.REWARDED), floorPrice))
            GetRewardedEventsListener()?.OnRewardedLoadFailed(missingSdkFailure);
    }
}
