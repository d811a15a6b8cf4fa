using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Api.Public;
using Aldervane.FrequencyCapping;

namespace Aldervane.Ads.Api.Internal;

/// Ads API for devices without ad networks: no ad is ever available, and no callback is invoked.
public sealed class AdsApiStub : IAdsApi, IAdsExperimentalApi
{
    public AdsCallbacks Callbacks { get; } = new();

    public void Init(bool isDebug) => Warn();
    public bool IsInitialized() => false;
    public bool AreAdsBlocked => false;
    public void GrantGdprConsent() { }
    public void RevokeGdprConsent() { }
    public Placement CreatePlacement(string? name, IReadOnlyDictionary<string, string>? extras, int opportunity) => new(name, opportunity, extras);
    public void SetPlacementOpportunity(Placement placement, int opportunity) { }
    public bool IsAnyAdShowing() => false;
    public bool IsFullScreenAdShowing() => false;
    public void LoadRewarded() => Warn();
    public void ShowRewarded(Placement? placement) => Warn();
    public bool IsRewardedShowing() => false;
    public bool IsRewardedAvailable(Placement? placement) => false;
    public bool IsRewardedEligible(Placement? placement) => false;
    public NextOpportunity GetRewardedNextOpportunity(Placement? placement) => NextOpportunity.UNKNOWN;
    public IReadOnlyList<RewardOption> GetRewardOptions(Placement? placement) => [];
    public void SkipLoadRewardedOpportunity(string reasonDetail) { }
    public void SkipShowRewardedOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail) { }
    public void LoadInterstitial() => Warn();
    public void ShowInterstitial(Placement? placement) => Warn();
    public bool IsInterstitialShowing() => false;
    public bool IsInterstitialAvailable(Placement? placement) => false;
    public bool IsInterstitialEligible(Placement? placement) => false;
    public NextOpportunity GetInterstitialNextOpportunity(Placement? placement) => NextOpportunity.UNKNOWN;
    public void SkipLoadInterstitialOpportunity(string reasonDetail) { }
    public void SkipShowInterstitialOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail) { }
    public void LoadOfferWall() => Warn();
    public void ShowOfferWall(Placement? placement) => Warn();
    public bool IsOfferWallShowing() => false;
    public bool IsOfferWallAvailable(Placement? placement) => false;
    public bool IsOfferWallEligible(Placement? placement) => false;
    public NextOpportunity GetOfferwallNextOpportunity(Placement? placement) => NextOpportunity.UNKNOWN;
    public void SkipLoadOfferWallOpportunity(string reasonDetail) { }
    public void SkipShowOfferWallOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail) { }
    public void LoadBanner(Placement? placement) => Warn();
    public void LoadAndShowBanner(Placement? placement, int x, int y) => Warn();
    public void ShowBanner(Placement? placement, int x, int y) => Warn();
    public void MoveBanner(Placement? placement, int x, int y) { }
    public void HideBanner() { }
    public void FadeInBanner(float animationDuration) { }
    public void FadeOutBanner(float animationDuration) { }
    public bool IsBannerAvailable(Placement? placement) => false;
    public bool IsBannerEligible(Placement? placement) => false;
    public NextOpportunity GetBannerNextOpportunity(Placement? placement) => NextOpportunity.UNKNOWN;
    public bool IsBannerShowing() => false;
    public bool IsBannerProcessRunning() => false;
    public void SkipShowBannerOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail) { }
    public int GetBannerWidthPx(bool applyDeviceScaleFactor) => -1;
    public int GetBannerHeightPx(bool applyDeviceScaleFactor) => -1;
    public int HorizontallyConvertFromDensityIndependentPixels(int dps) => -1;
    public int VerticallyConvertFromDensityIndependentPixels(int dps) => -1;

    public void ClearListeners() { }
    public string GetAdUnitIdString(AdType adType) => "";
    public void ShowMediationDebugger() { }

    static void Warn() => XKWLogger.LogWarning("ALDERVANE-ADS - The package does not support this platform");
}
