using Aldervane.Ads.Api.Models;
using Aldervane.FrequencyCapping;

namespace Aldervane.Ads.Api.Public;

/// The game's access to ads. Before the initialisation has finished, no ad is available and nothing is shown.
public interface IAdsApi
{
    AdsCallbacks Callbacks { get; }

    /// Requests the initialisation. It begins once the publisher's remote settings have arrived.
    void Init(bool isDebug);
    bool IsInitialized();

    /// Whether the player shield, a set of the publisher's rules, blocks all ads for this player.
    bool AreAdsBlocked { get; }

    void GrantGdprConsent();
    void RevokeGdprConsent();

    /// Creates a placement; without a name it is "none". Opportunities are counted from 1, and -1 means that they aren't counted.
    Placement CreatePlacement(string? name, IReadOnlyDictionary<string, string>? extras = null, int opportunity = -1);
    void SetPlacementOpportunity(Placement placement, int opportunity);
    bool IsAnyAdShowing();
    bool IsFullScreenAdShowing();

    // Rewarded ads: videos that the player watches for a reward.
    void LoadRewarded();
    void ShowRewarded(Placement? placement);
    bool IsRewardedShowing();

    /// Whether an ad is loaded and may be shown at this placement.
    bool IsRewardedAvailable(Placement? placement);

    /// Whether an ad may be shown at this placement, loaded or not.
    bool IsRewardedEligible(Placement? placement);

    NextOpportunity GetRewardedNextOpportunity(Placement? placement);
    IReadOnlyList<RewardOption> GetRewardOptions(Placement? placement);

    /// Reports that the game skipped an opportunity. This only sends an analytics event.
    void SkipLoadRewardedOpportunity(string reasonDetail);
    void SkipShowRewardedOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail);

    // Interstitials: full-screen ads that the player didn't ask for.
    void LoadInterstitial();
    void ShowInterstitial(Placement? placement);
    bool IsInterstitialShowing();
    bool IsInterstitialAvailable(Placement? placement);
    bool IsInterstitialEligible(Placement? placement);
    NextOpportunity GetInterstitialNextOpportunity(Placement? placement);
    void SkipLoadInterstitialOpportunity(string reasonDetail);
    void SkipShowInterstitialOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail);

    // Offer wall: a page of offers that earn a reward.
    void LoadOfferWall();
    void ShowOfferWall(Placement? placement);
    bool IsOfferWallShowing();
    bool IsOfferWallAvailable(Placement? placement);
    bool IsOfferWallEligible(Placement? placement);
    NextOpportunity GetOfferwallNextOpportunity(Placement? placement);
    void SkipLoadOfferWallOpportunity(string reasonDetail);
    void SkipShowOfferWallOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail);

    // Banners: ads that stay on screen during play. Their position is in game pixels.
    void LoadBanner(Placement? placement);
    void LoadAndShowBanner(Placement? placement, int x, int y);
    void ShowBanner(Placement? placement, int x, int y);
    void MoveBanner(Placement? placement, int x, int y);
    void HideBanner();
    void FadeInBanner(float animationDuration);
    void FadeOutBanner(float animationDuration);
    bool IsBannerAvailable(Placement? placement);
    bool IsBannerEligible(Placement? placement);
    NextOpportunity GetBannerNextOpportunity(Placement? placement);
    bool IsBannerShowing();
    bool IsBannerProcessRunning();
    void SkipShowBannerOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail);
    int GetBannerWidthPx(bool applyDeviceScaleFactor);
    int GetBannerHeightPx(bool applyDeviceScaleFactor);
    int HorizontallyConvertFromDensityIndependentPixels(int dps);
    int VerticallyConvertFromDensityIndependentPixels(int dps);
}

/// Additional ad functions for developer tools.
public interface IAdsExperimentalApi
{
    void ClearListeners();
    string GetAdUnitIdString(AdType adType);
    void ShowMediationDebugger();
}
