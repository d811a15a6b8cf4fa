using Aldervane.Ads.Api.Models;
using Aldervane.FrequencyCapping;

namespace Aldervane.Ads.Api.Public;

/// What the game may do with ads. Until they are initialized, nothing is shown and nothing is there.
public interface IAdsApi
{
    /// Tell the game what becomes of its ads.
    AdsCallbacks Callbacks { get; }

    /// The ads start as soon as the publisher's settings are known, too.
    void Init(bool isDebug);
    bool IsInitialized();

    /// The publisher keeps all ads from this player.
    bool IsPlayerSpared { get; }

    void GrantGdprConsent();
    void RevokeGdprConsent();

    /// Without a name it is "none". Opportunities are counted from 1; -1 is none.
    Placement CreatePlacement(string? name, IReadOnlyDictionary<string, string>? extras = null, int opportunity = -1);
    void SetPlacementOpportunity(Placement placement, int opportunity);
    bool IsAnyAdShowing();
    bool IsFullScreenAdShowing();

    // A video for a reward.
    void LoadRewarded();
    void ShowRewarded(Placement? placement);
    bool IsRewardedShowing();

    /// Loaded, and allowed at this place now.
    bool IsRewardedAvailable(Placement? placement);

    /// Allowed, whether or not there is one.
    bool IsRewardedEligible(Placement? placement);

    NextOpportunity GetRewardedNextOpportunity(Placement? placement);
    IReadOnlyList<RewardOption> GetRewardOptions(Placement? placement);

    /// The game lets a chance pass: nothing happens but that the publisher hears of it.
    void SkipLoadRewardedOpportunity(string reasonDetail);
    void SkipShowRewardedOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail);

    // One that comes unasked.
    void LoadInterstitial();
    void ShowInterstitial(Placement? placement);
    bool IsInterstitialShowing();
    bool IsInterstitialAvailable(Placement? placement);
    bool IsInterstitialEligible(Placement? placement);
    NextOpportunity GetInterstitialNextOpportunity(Placement? placement);
    void SkipLoadInterstitialOpportunity(string reasonDetail);
    void SkipShowInterstitialOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail);

    // Offers that earn something elsewhere.
    void LoadOfferWall();
    void ShowOfferWall(Placement? placement);
    bool IsOfferWallShowing();
    bool IsOfferWallAvailable(Placement? placement);
    bool IsOfferWallEligible(Placement? placement);
    NextOpportunity GetOfferwallNextOpportunity(Placement? placement);
    void SkipLoadOfferWallOpportunity(string reasonDetail);
    void SkipShowOfferWallOpportunity(Placement? placement, AdSkipGameReason reason, string reasonDetail);

    // One that stays while the game goes on. Its place is in the game's pixels.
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

/// For developers' tools.
public interface IAdsExperimentalApi
{
    void ClearListeners();
    string GetAdUnitIdString(AdType adType);
    void ShowMediationDebugger();
}
