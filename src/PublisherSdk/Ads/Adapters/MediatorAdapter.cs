using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Adapters;

/// Base of ad network adapters, which load and show ads and report the outcome through event listeners. By default every call does nothing, so that an adapter
/// only overrides what its network supports.
public abstract class MediatorAdapter(DemandConfig demandConfig, UserInfo userInfo, bool isDebug, IEventsListenerProvider? eventsListenerProvider)
{
    protected DemandConfig DemandConfig { get; } = demandConfig;
    protected UserInfo UserInfo { get; private set; } = userInfo;
    protected bool IsDebug { get; } = isDebug;

    public virtual void Init() { }
    public virtual void SetUserInfo(UserInfo userInfo) => UserInfo = userInfo;
    public virtual string GetUserInfo() => UserInfo.ToJsonString();
    public virtual void SetDataSharingConsentStatus(bool consentStatus) { }
    public virtual void SetGdprConsent(bool consentStatus) { }
    public virtual void SetIsAgeRestricted(bool isAgeRestricted) { }

    public virtual void LoadInterstitial() { }

    /// Requests an ad from a bidder. The floor price is the lowest accepted bid, per thousand impressions (CPM).
    public virtual void LoadInterstitial(float floorPrice) { }

    public virtual void ShowInterstitial(string placementName) { }
    public virtual bool IsInterstitialAvailable() => false;
    public virtual void DismissInterstitial() { }

    public virtual void SetBannerLayout(int x, int y, int width, int height, int creativeWidth, int creativeHeight) { }
    public virtual void SetBannerPlacement(string placement) { }
    public virtual void LoadBanner(bool showAutomatically) { }
    public virtual void ShowBanner() { }
    public virtual void HideBanner() { }
    public virtual bool IsBannerAvailable() => false;
    public virtual void FadeInBanner(float animationDuration) { }
    public virtual void FadeOutBanner(float animationDuration) { }

    public virtual void LoadRewarded() { }
    public virtual void LoadRewarded(float floorPrice) { }
    public virtual void ShowRewarded(string placementName, Reward? reward) { }
    public virtual bool IsRewardedAvailable() => false;
    public virtual void DismissRewarded() { }

    public virtual void LoadOfferWall(string adUnit) { }
    public virtual void ShowOfferWall() { }
    public virtual bool IsOfferwallAvailable() => false;

    public virtual string GetBannerAdUnit() => "";
    public virtual string GetInterstitialAdUnit() => "";
    public virtual string GetRewardedAdUnit() => "";
    public virtual string GetOfferwallAdUnit() => "";
    public virtual string GetOfferwallTag() => "";

    public virtual ProviderType GetAdProvider() => ProviderType.MAX;
    public abstract AdMediator GetAdMediator();

    public abstract ImpressionData? GetImpressionData(string impressionDataJson);

    public IMediatorEventsListener? GetMediatorEventsListener() => eventsListenerProvider?.GetMediatorEventsListener(GetAdProvider());
    public IInterstitialEventsListener? GetInterstitialEventsListener() => eventsListenerProvider?.GetInterstitialEventsListener(GetAdProvider());
    public IRewardedEventsListener? GetRewardedEventsListener() => eventsListenerProvider?.GetRewardedEventsListener(GetAdProvider());
    public IAdViewEventsListener? GetBannerEventsListener() => eventsListenerProvider?.GetBannerEventsListener(GetAdProvider());
    public IOfferWallEventsListener? GetOfferWallEventsListener() => eventsListenerProvider?.GetOfferWallEventsListener(GetAdProvider());
}

/// Adapter of a network that only receives the player's data-sharing consent.
public class FacebookAdapter
{
    public virtual void Init(bool consentStatus) { }
    public virtual void SetDataSharingConsentStatus(bool consentStatus) { }
}
