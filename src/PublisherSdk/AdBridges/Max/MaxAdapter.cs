using System.Text.Json;
using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Services;
using Aldervane.Ads.Util;

namespace Corrowin.Ads.Max;

/// Adapter of the main mediator, a service that picks each ad from many networks by itself.
public abstract class MaxAdapter(DemandConfig demandConfig, UserInfo userInfo, bool isDebug, IEventsListenerProvider? listeners)
    : MediatorAdapter(demandConfig, userInfo, isDebug, listeners)
{
    protected static readonly NativeClass Bridge = new("com.corrowin.sdk.ads.max.MaxBridge");

    public static bool ExistsAmazonMediator() => Bridge.Ask("existsAmazonMaxMediator");

    public override string GetUserInfo() => base.GetUserInfo() is { Length: > 0 } text ? StringUtils.ConvertToBase32String(text) : "";
    public override ProviderType GetAdProvider() => ProviderType.MAX;
    public override AdMediator GetAdMediator() => AdMediator.MAX;
    public override ImpressionData GetImpressionData(string impressionDataJson) => new MaxImpressionData(impressionDataJson);

    public override string GetBannerAdUnit() => Config(AdType.BANNER)?.GetAdUnit() ?? "";
    public override string GetInterstitialAdUnit() => Config(AdType.INTERSTITIAL)?.GetAdUnit() ?? "";
    public override string GetRewardedAdUnit() => Config(AdType.REWARDED)?.GetAdUnit() ?? "";

    public abstract void GrantGdprConsent();
    public abstract void RevokeGdprConsent();
    public abstract string GetGdprConsentStatus();
    public abstract string GetCountry();
    public abstract void ShowMaxMediationDebugger();

    protected MaxAdTypeDemandConfig? Config(AdType adType) => DemandConfig.GetAdTypeConfig<MaxAdTypeDemandConfig>(adType);

    /// Reward as JSON. The network sends it back with its reward callback.
    protected static string GetCustomData(Reward? reward) => reward is null ? "" : JsonSerializer.Serialize(new
    {
        reward = new { currency = reward.Currency, quantity = reward.Quantity, signature = reward.Signature },
    });
}

public class AndroidMaxAdapter(DemandConfig demandConfig, UserInfo userInfo, bool isDebug, IEventsListenerProvider? listeners)
    : MaxAdapter(demandConfig, userInfo, isDebug, listeners)
{
    static readonly NativeClass mediator = new("com.aldervane.ads.networks.max.MaxMediator");
    static readonly string missingSdkFailure = NativeClass.CreateMissingSdkFailure("Max");

    public override void Init()
    {
        SetEventListeners();
        InitNative();
    }

    protected virtual void SetEventListeners() => mediator.Register(this);

    protected virtual void InitNative()
    {
        string[] adUnits = [GetBannerAdUnit(), GetRewardedAdUnit(), GetInterstitialAdUnit()];
        AdType[] tagged = [AdType.BANNER, AdType.INTERSTITIAL, AdType.REWARDED];
        var tags = tagged.Where(adType => Config(adType)?.Tag is not null).Select(adType => $"{adType.ToString().ToLowerInvariant()}:{Config(adType)?.Tag}");
        if (!Bridge.Ask("initMax", GetUserInfo(), IsDebug, JsonSerializer.Serialize(adUnits), JsonSerializer.Serialize(tags)))
            GetMediatorEventsListener()?.OnInitializationFailure("");
    }

    public override void SetUserInfo(UserInfo userInfo)
    {
        base.SetUserInfo(userInfo);
        Bridge.Call("setUserInfoMax", GetUserInfo());
    }

    public override void SetDataSharingConsentStatus(bool consentStatus) => Bridge.Call("setDataSharingConsentStatusMax", consentStatus);
    public override void GrantGdprConsent() => Bridge.Call("grantGdprConsentMax");
    public override void RevokeGdprConsent() => Bridge.Call("revokeGdprConsentMax");
    public override string GetGdprConsentStatus() => Bridge.Call("getGdprConsentStatusMax") as string ?? "";
    public override string GetCountry() => Bridge.Call("getCountry") as string ?? "";
    public override void ShowMaxMediationDebugger() => Bridge.Call("showMaxMediationDebugger");

    public override void LoadInterstitial()
    {
        if (!Bridge.Ask("loadInterstitialMax", GetInterstitialAdUnit())) GetInterstitialEventsListener()?.OnInterstitialLoadFailed(missingSdkFailure);
    }

    public override void ShowInterstitial(string placementName) => Bridge.Call("showInterstitialMax", GetInterstitialAdUnit(), placementName);
    public override bool IsInterstitialAvailable() => Bridge.Ask("isInterstitialAvailableMax", GetInterstitialAdUnit());

    public override void LoadRewarded()
    {
        if (!Bridge.Ask("loadRewardedMax", GetRewardedAdUnit())) GetRewardedEventsListener()?.OnRewardedLoadFailed(missingSdkFailure);
    }

    public override void ShowRewarded(string placementName, Reward? reward) =>
        Bridge.Call("showRewardedMax", GetRewardedAdUnit(), placementName, GetCustomData(reward));
    public override bool IsRewardedAvailable() => Bridge.Ask("isRewardedAvailableMax", GetRewardedAdUnit());

    public override void SetBannerLayout(int x, int y, int width, int height, int creativeWidth, int creativeHeight) =>
        Bridge.Call("setBannerLayoutMax", x, y, width, height);
    public override void SetBannerPlacement(string placement) => Bridge.Call("setBannerPlacementMax", placement);

    public override void LoadBanner(bool showAutomatically)
    {
        if (!Bridge.Ask("loadBannerMax", GetBannerAdUnit(), showAutomatically)) GetBannerEventsListener()?.OnAdViewLoadFailed(missingSdkFailure);
    }

    public override void ShowBanner()
    {
        if (!Bridge.Ask("showBannerMax")) GetBannerEventsListener()?.OnAdViewShowFailed(missingSdkFailure);
    }

    public override bool IsBannerAvailable() => Bridge.Ask("isBannerAvailableMax");
    public override void HideBanner() => Bridge.Call("hideBannerMax");
    public override void FadeInBanner(float animationDuration) => Bridge.Call("fadeInBannerMax", animationDuration);
    public override void FadeOutBanner(float animationDuration) => Bridge.Call("fadeOutBannerMax", animationDuration);
}

/// Main mediator's adapter with a second ad source, which isn't used for age-restricted players. Ads are loaded through that source and shown by the mediator.
public sealed class AndroidAmazonMaxAdapter(
    DemandConfig amazonDemandConfig, DemandConfig demandConfig, UserInfo userInfo, bool isDebug,
    AdsPrivacyFlagsService privacyFlagsService, IEventsListenerProvider? listeners)
    : AndroidMaxAdapter(demandConfig, userInfo, isDebug, listeners)
{
    static readonly NativeClass mediator = new("com.aldervane.ads.networks.amazon.AmazonMaxMediator");
    static readonly string missingSdkFailure = NativeClass.CreateMissingSdkFailure("Amazon");

    readonly AmazonDemand amazon = new(amazonDemandConfig, privacyFlagsService);

    protected override void SetEventListeners()
    {
        mediator.Register(
            ("setInterstitialEventsListener", GetInterstitialEventsListener()),
            ("setRewardedEventsListener", GetRewardedEventsListener()),
            ("setBannerEventsListener", GetBannerEventsListener()));
        base.SetEventListeners();
    }

    protected override void InitNative()
    {
        Bridge.Call("initAmazonMax", amazon.ApiKey, IsDebug);
        base.InitNative();
    }

    public override void SetDataSharingConsentStatus(bool consentStatus)
    {
        base.SetDataSharingConsentStatus(consentStatus);
        Bridge.Call("setDataSharingConsentStatusAmazonMax", DataSharingConsentUtils.GetConsentString(consentStatus));
    }

    public override void SetBannerLayout(int x, int y, int width, int height, int creativeWidth, int creativeHeight)
    {
        if (amazon.IsAgeRestricted) base.SetBannerLayout(x, y, width, height, creativeWidth, creativeHeight);
        else Bridge.Call("setBannerLayoutAmazonMax", x, y, width, height, creativeWidth, creativeHeight);
    }

    public override void LoadBanner(bool showAutomatically)
    {
        if (amazon.IsAgeRestricted) base.LoadBanner(showAutomatically);
        else if (!Bridge.Ask("loadBannerAmazonMax", GetBannerAdUnit(), amazon.GetSlotUuid(AdType.BANNER), showAutomatically))
            GetBannerEventsListener()?.OnAdViewLoadFailed(missingSdkFailure);
    }

    public override void HideBanner()
    {
        if (amazon.IsAgeRestricted) base.HideBanner();
        else Bridge.Call("hideBannerAmazonMax");
    }

    public override void LoadInterstitial()
    {
        if (amazon.IsAgeRestricted) base.LoadInterstitial();
        else if (!Bridge.Ask("loadInterstitialAmazonMax", GetInterstitialAdUnit(), amazon.GetSlotUuid(AdType.INTERSTITIAL)))
            GetInterstitialEventsListener()?.OnInterstitialLoadFailed(missingSdkFailure);
    }

    public override void LoadRewarded()
    {
        if (amazon.IsAgeRestricted) base.LoadRewarded();
        else if (!Bridge.Ask("loadRewardedAmazonMax", GetRewardedAdUnit(), amazon.GetSlotUuid(AdType.REWARDED)))
            GetRewardedEventsListener()?.OnRewardedLoadFailed(missingSdkFailure);
    }
}
