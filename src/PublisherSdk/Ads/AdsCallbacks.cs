using Aldervane.Ads.Api.Models;

namespace Aldervane.Ads.Api.Public;

/// What the game wants to hear of its ads, all on the main thread. Set one to be the only one who hears, or add to it.
public sealed class AdsCallbacks
{
    /// Comes once.
    public Action? OnInitializationFinished { get; set; }

    // Each in the order in which they come. Loaded follows a load that the game has asked for; available tells once between two shows that there is something.
    // Before a show, the names of the network and of what it shows are told; after a refused or failed one, the reason.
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

    /// What the network says was earned.
    public Action<string, int>? OnRewardedReward { get; set; }

    /// What the publisher's settings say; null when they say nothing.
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
