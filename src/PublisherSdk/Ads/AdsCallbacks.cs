using Aldervane.Ads.Api.Models;

namespace Aldervane.Ads.Api.Public;

/// Callbacks that tell the game what happens to its ads, all on the main thread. Assigning one replaces earlier subscribers; += keeps them.
public sealed class AdsCallbacks
{
    /// Invoked once, when every provider that serves ads has started or was skipped.
    public Action? OnInitializationFinished { get; set; }

    // Callbacks of each ad type in the order of invocation. Loaded follows a load that the game requested; Available comes at most once between two shows.
    // WillShow passes the network's name and the creative's id, ShowFailed the reason.
    public Action? OnInterstitialLoaded { get; set; }
    public Action? OnInterstitialAvailable { get; set; }
    public Action<string?, string?>? OnInterstitialWillShow { get; set; }
    public Action? OnInterstitialShown { get; set; }
    public Action<ImpressionData>? OnInterstitialShownWithInfo { get; set; }
    public Action<string>? OnInterstitialShowFailed { get; set; }
    public Action? OnInterstitialFinished { get; set; }

    public Action? OnRewardedLoaded { get; set; }
    public Action? OnRewardedAvailable { get; set; }
    public Action<string?, string?>? OnRewardedWillShow { get; set; }
    public Action? OnRewardedShown { get; set; }
    public Action<ImpressionData>? OnRewardedShownWithInfo { get; set; }
    public Action<string>? OnRewardedShowFailed { get; set; }

    /// Currency and quantity as the ad network reports them.
    public Action<string, int>? OnRewardedReward { get; set; }

    /// Reward that was drawn from the publisher's settings; null if there was none.
    public Action<Reward?>? OnRewardedRewardGiven { get; set; }

    public Action? OnRewardedFinished { get; set; }

    public Action? OnOfferWallInitSuccess { get; set; }
    public Action? OnOfferWallInitFailure { get; set; }
    public Action? OnOfferWallLoaded { get; set; }
    public Action? OnOfferWallAvailable { get; set; }
    public Action<string?, string?>? OnOfferWallWillShow { get; set; }
    public Action? OnOfferWallShown { get; set; }
    public Action<string>? OnOfferWallShowFailed { get; set; }
    public Action? OnOfferWallFinished { get; set; }

    /// With the network's name.
    public Action<string?>? OnBannerLoaded { get; set; }
    public Action<ImpressionData>? OnBannerLoadedWithInfo { get; set; }
    public Action<string>? OnBannerLoadFailed { get; set; }
    public Action<string?, string?>? OnBannerWillShow { get; set; }
    public Action? OnBannerShown { get; set; }
    public Action<string>? OnBannerShowFailed { get; set; }
    public Action<string>? OnBannerFinished { get; set; }
}
