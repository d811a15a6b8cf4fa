using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Api.Public;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Events;
using Aldervane.Ads.Managers;
using Aldervane.FrequencyCapping;

namespace Aldervane.Ads.Api.Internal;

/// Entry point for ads: forwards each call to the manager of the ad type. Calls that come too early are ignored with a warning.
public sealed partial class AdsApi : IAdsApi, IAdsExperimentalApi
{
    BannerAdsManager? banner;
    InterstitialAdsManager? interstitial;
    RewardedAdsManager? rewarded;
    OfferwallAdsManager? offerWall;

    public AdsCallbacks Callbacks { get; private set; } = new();

    public void ClearListeners() => Callbacks = new();

    /// Whether every provider that serves ads has started or was skipped.
    public bool IsInitialized() => isFinished || isInitialized
        && Providers.All(static one => one.Initialized || one.InitializationSkipped || one.GetProviderType() == ProviderType.SOOMLA);

    public bool AreAdsBlocked => playerShieldService.RuleTriggered is not null;

    public void GrantGdprConsent() => Ready(this)?.ForwardConsent(EventType.AD_GDPR_GRANTED, static provider => provider.GrantGdprConsent());
    public void RevokeGdprConsent() => Ready(this)?.ForwardConsent(EventType.AD_GDPR_REVOKED, static provider => provider.RevokeGdprConsent());

    public Placement CreatePlacement(string? name, IReadOnlyDictionary<string, string>? extras, int opportunity) => new(name, opportunity, extras);
    public void SetPlacementOpportunity(Placement placement, int opportunity) => placement.Opportunity = opportunity;

    public bool IsAnyAdShowing() => IsFullScreenAdShowing() || banner?.IsInShowingProcess == true;
    public bool IsFullScreenAdShowing() =>
        Ready(this) is not null && (interstitial?.IsInShowingProcess == true || rewarded?.IsInShowingProcess == true || offerWall?.IsInShowingProcess == true);

    public string GetAdUnitIdString(AdType adType)
    {
        if (Ready(this) is null) return "Ads Package not initialized";
        AdTypeManager?[] managers = [banner, interstitial, rewarded, offerWall];
        return managers.FirstOrDefault(one => one?.AdType == adType)?.GetAdUnit() ?? "Not Valid Ad Type";
    }

    public void ShowMediationDebugger() => Ready(adapterRepository.MainProviderManager)?.ShowMediationDebugger();

    // ---- full screen ----

    public void LoadInterstitial() => Ready(interstitial)?.Load(true);
    public void ShowInterstitial(Placement? placement) => Show(interstitial, placement);
    public bool IsInterstitialShowing() => Ready(interstitial) is { IsInShowingProcess: true };
    public bool IsInterstitialAvailable(Placement? placement) => Ready(interstitial)?.IsAdPlacementAvailable(placement) == true;
    public bool IsInterstitialEligible(Placement? placement) => Started(interstitial)?.IsAdPlacementEligible(placement) == true;
    public NextOpportunity GetInterstitialNextOpportunity(Placement? placement) =>
        Started(interstitial)?.GetAdNextOpportunity(placement) ?? NextOpportunity.UNKNOWN;
    public void SkipLoadInterstitialOpportunity(string reasonDetail) =>
        Started(interstitial)?.SkipLoadOpportunity(AdSkipGameReason.GAME_LOGIC_SKIP, reasonDetail);
    public void SkipShowInterstitialOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail) =>
        Started(interstitial)?.SkipShowOpportunity(placement, reason, reasonDetail);

    public void LoadRewarded() => Ready(rewarded)?.Load(true);
    public void ShowRewarded(Placement? placement) => Show(rewarded, placement);
    public bool IsRewardedShowing() => Ready(rewarded) is { IsInShowingProcess: true };
    public bool IsRewardedAvailable(Placement? placement) => Ready(rewarded)?.IsAdPlacementAvailable(placement) == true;
    public bool IsRewardedEligible(Placement? placement) => Started(rewarded)?.IsAdPlacementEligible(placement) == true;
    public NextOpportunity GetRewardedNextOpportunity(Placement? placement) => Started(rewarded)?.GetAdNextOpportunity(placement) ?? NextOpportunity.UNKNOWN;
    public IReadOnlyList<RewardOption> GetRewardOptions(Placement? placement) => Started(rewarded) is null ? [] : RewardsManager.GetRewardOptions(placement);
    public void SkipLoadRewardedOpportunity(string reasonDetail) => Started(rewarded)?.SkipLoadOpportunity(AdSkipGameReason.GAME_LOGIC_SKIP, reasonDetail);
    public void SkipShowRewardedOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail) =>
        Started(rewarded)?.SkipShowOpportunity(placement, reason, reasonDetail);

    public void LoadOfferWall() => Ready(offerWall)?.Load(true);
    public void ShowOfferWall(Placement? placement) => Show(offerWall, placement);
    public bool IsOfferWallShowing() => Ready(offerWall) is { IsInShowingProcess: true };
    public bool IsOfferWallAvailable(Placement? placement) => Ready(offerWall)?.IsAdPlacementAvailable(placement) == true;
    public bool IsOfferWallEligible(Placement? placement) => Started(offerWall)?.IsAdPlacementEligible(placement) == true;
    public NextOpportunity GetOfferwallNextOpportunity(Placement? placement) => Started(offerWall)?.GetAdNextOpportunity(placement) ?? NextOpportunity.UNKNOWN;
    public void SkipLoadOfferWallOpportunity(string reasonDetail) => Started(offerWall)?.SkipLoadOpportunity(AdSkipGameReason.GAME_LOGIC_SKIP, reasonDetail);
    public void SkipShowOfferWallOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail) =>
        Started(offerWall)?.SkipShowOpportunity(placement, reason, reasonDetail);

    void Show(FullScreenAdManager? manager, Placement? placement)
    {
        if (Ready(manager) is null) return;
        banner?.Hide(AdDismissedReason.OTHER_AD_TYPE_WILL_BE_DISPLAYED);
        manager?.Show(placement);
    }

    void ForwardConsent(EventType type, Action<ProviderManager> tell)
    {
        foreach (var provider in Providers) tell(provider);
        events.Send(type);
    }

    // ---- banner ----

    public void LoadBanner(Placement? placement) => Ready(banner)?.Load(placement ?? Placement.LoadPlacement, 0, 0);
    public void LoadAndShowBanner(Placement? placement, int x, int y) => Ready(banner)?.LoadAndShow(placement ?? Placement.NonePlacement, x, y);
    public void ShowBanner(Placement? placement, int x, int y) => Ready(banner)?.Show(placement ?? Placement.NonePlacement, x, y);
    public void MoveBanner(Placement? placement, int x, int y) => Ready(banner)?.MoveAdView(placement ?? Placement.NonePlacement, x, y);
    public void HideBanner() => Ready(banner)?.Hide(AdDismissedReason.NONE);
    public void FadeInBanner(float animationDuration) => Ready(banner)?.FadeInAdView(animationDuration);
    public void FadeOutBanner(float animationDuration) => Ready(banner)?.FadeOutAdView(animationDuration);
    public bool IsBannerAvailable(Placement? placement) => Ready(banner)?.IsAdViewAvailable(placement) == true;
    public bool IsBannerEligible(Placement? placement) => Started(banner)?.IsAdPlacementEligible(placement) == true;
    public NextOpportunity GetBannerNextOpportunity(Placement? placement) => Started(banner)?.GetAdNextOpportunity(placement) ?? NextOpportunity.UNKNOWN;
    public bool IsBannerShowing() => Ready(banner) is { IsAdViewShowing: true };
    public bool IsBannerProcessRunning() => Ready(banner) is { IsAdViewProcessRunning: true };
    public void SkipShowBannerOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail) =>
        Started(banner)?.SkipShowBannerOpportunity(placement, reason, reasonDetail);

    // Fallback before initialisation: the size of a phone's banner, 320 × 50 dp.
    public int GetBannerWidthPx(bool applyDeviceScaleFactor) => Started(Helper)?.GetBannerWidthPx(applyDeviceScaleFactor) ?? ToPixels(320);
    public int GetBannerHeightPx(bool applyDeviceScaleFactor) => Started(Helper)?.GetBannerHeightPx(applyDeviceScaleFactor) ?? ToPixels(50);
    public int HorizontallyConvertFromDensityIndependentPixels(int dps) =>
        Started(Helper)?.HorizontallyConvertFromDensityIndependentPixels(dps) ?? ToPixels(dps);
    public int VerticallyConvertFromDensityIndependentPixels(int dps) => Started(Helper)?.VerticallyConvertFromDensityIndependentPixels(dps) ?? ToPixels(dps);

    static int ToPixels(int points) => (int)(PlatformHelper.GetSafeDpi() * points / 160);

    // ---- calls before initialisation ----

    /// Returns the target, or null with a warning until every provider that serves ads has started or was skipped.
    T? Ready<T>(T? target) where T : class => Check(target, IsInitialized());

    /// Returns the target, or null with a warning until the managers have been created.
    T? Started<T>(T? target) where T : class => Check(target, isInitialized);

    static T? Check<T>(T? target, bool isOpen) where T : class
    {
        if (isOpen) return target;
        XKWLogger.LogWarning("Ads SDK being called before completing initialization. Consider implementing callbacks");
        return null;
    }
}
