using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Funnels;

namespace Aldervane.Ads.Managers;

public sealed class InterstitialAdsManager : FullScreenAdManager
{
    public InterstitialAdsManager(AdServices services, MediatorAdapter adapter, MediatorAdapter? rtbAdapter, DemandConfig demandConfig)
        : base(AdType.INTERSTITIAL, services, adapter, rtbAdapter, demandConfig)
    {
        foreach (var channel in new[] { Main, Bidder }) Listen(channel, static adapter => adapter.GetInterstitialEventsListener(), "Interstitial");
    }

    public override string GetAdUnit() => Main.Adapter.GetInterstitialAdUnit();
    protected override bool IsAvailable(MediatorAdapter adapter) => adapter.IsInterstitialAvailable();

    protected override void Request(MediatorAdapter adapter, float? floorPrice)
    {
        if (floorPrice is { } floor) adapter.LoadInterstitial(floor);
        else adapter.LoadInterstitial();
    }

    protected override void Display(MediatorAdapter adapter, string placementName) => adapter.ShowInterstitial(placementName);
    protected override void Dismiss(MediatorAdapter adapter) => adapter.DismissInterstitial();

    protected override void NotifyLoaded() => Callbacks.OnInterstitialLoaded?.Invoke();
    protected override void NotifyAvailable() => Callbacks.OnInterstitialAvailable?.Invoke();
    protected override void NotifyWillShow(string? network, string? creativeId) => Callbacks.OnInterstitialWillShow?.Invoke(network, creativeId);

    protected override void NotifyShown(ImpressionData impressionData)
    {
        Callbacks.OnInterstitialShown?.Invoke();
        Callbacks.OnInterstitialShownWithInfo?.Invoke(impressionData);
    }

    protected override void NotifyShowFailed(string reason) => Callbacks.OnInterstitialShowFailed?.Invoke(reason);
    protected override void NotifyFinished() => Callbacks.OnInterstitialFinished?.Invoke();
}

public sealed class RewardedAdsManager : FullScreenAdManager
{
    readonly RewardsManager rewardsManager;

    public RewardedAdsManager(
        AdServices services, MediatorAdapter adapter, MediatorAdapter? rtbAdapter, DemandConfig demandConfig, RewardsManager rewardsManager)
        : base(AdType.REWARDED, services, adapter, rtbAdapter, demandConfig)
    {
        this.rewardsManager = rewardsManager;
        foreach (var channel in new[] { Main, Bidder })
        {
            Listen(channel, static adapter => adapter.GetRewardedEventsListener(), "Rewarded");
            channel?.Adapter.GetRewardedEventsListener()?.SetOnUserRewarded(message => HandleRewardedReward(channel, message));
        }
    }

    public override string GetAdUnit() => Main.Adapter.GetRewardedAdUnit();
    protected override bool IsAvailable(MediatorAdapter adapter) => adapter.IsRewardedAvailable();

    protected override void Request(MediatorAdapter adapter, float? floorPrice)
    {
        if (floorPrice is { } floor) adapter.LoadRewarded(floor);
        else adapter.LoadRewarded();
    }

    protected override void Display(MediatorAdapter adapter, string placementName) =>
        adapter.ShowRewarded(placementName, rewardsManager.GetNextReward(ShowFunnel.Placement));
    protected override void Dismiss(MediatorAdapter adapter) => adapter.DismissRewarded();

    protected override void NotifyLoaded() => Callbacks.OnRewardedLoaded?.Invoke();
    protected override void NotifyAvailable() => Callbacks.OnRewardedAvailable?.Invoke();
    protected override void NotifyWillShow(string? network, string? creativeId) => Callbacks.OnRewardedWillShow?.Invoke(network, creativeId);

    protected override void NotifyShown(ImpressionData impressionData)
    {
        Callbacks.OnRewardedShown?.Invoke();
        Callbacks.OnRewardedShownWithInfo?.Invoke(impressionData);
    }

    protected override void NotifyShowFailed(string reason) => Callbacks.OnRewardedShowFailed?.Invoke(reason);
    protected override void NotifyFinished() => Callbacks.OnRewardedFinished?.Invoke();

    void HandleRewardedReward(AdChannel channel, string message)
    {
        var funnel = FindShowFunnel(channel);
        if (funnel.Status == ShowStatus.NONE) return;
        var (reward, mediatorReward) = (rewardsManager.GetLastReward(funnel.Placement), RewardsManager.GetMediatorReward(message));
        funnel.SetIsRewarded(reward);
        if (funnel != ShowFunnel) return;
        Callbacks.OnRewardedReward?.Invoke(mediatorReward.Currency, mediatorReward.Quantity);
        Callbacks.OnRewardedRewardGiven?.Invoke(reward);
    }
}

/// Manages the offer wall. It has no bidder and no artificial dismissal, since the player may look at the offers for any length of time.
public sealed class OfferwallAdsManager : FullScreenAdManager
{
    public OfferwallAdsManager(AdServices services, MediatorAdapter adapter, DemandConfig demandConfig)
        : base(AdType.OFFERWALL, services, adapter, null, demandConfig) =>
        Listen(Main, static adapter => adapter.GetOfferWallEventsListener(), "OfferWall");

    public override string GetAdUnit() => Main.Adapter.GetOfferwallAdUnit();
    protected override bool IsAvailable(MediatorAdapter adapter) => adapter.IsOfferwallAvailable();
    protected override void Request(MediatorAdapter adapter, float? floorPrice) => adapter.LoadOfferWall(GetAdUnit());
    protected override void DisplayAd(AdChannel channel, string placementName) => Display(channel.Adapter, placementName);
    protected override void Display(MediatorAdapter adapter, string placementName) => adapter.ShowOfferWall();
    protected override string GetOfferWallTag() => Main.Adapter.GetOfferwallTag();

    protected override void NotifyLoaded() => Callbacks.OnOfferWallLoaded?.Invoke();
    protected override void NotifyAvailable() => Callbacks.OnOfferWallAvailable?.Invoke();
    protected override void NotifyWillShow(string? network, string? creativeId) => Callbacks.OnOfferWallWillShow?.Invoke(network, creativeId);
    protected override void NotifyShown(ImpressionData impressionData) => Callbacks.OnOfferWallShown?.Invoke();
    protected override void NotifyShowFailed(string reason) => Callbacks.OnOfferWallShowFailed?.Invoke(reason);
    protected override void NotifyFinished() => Callbacks.OnOfferWallFinished?.Invoke();
}
