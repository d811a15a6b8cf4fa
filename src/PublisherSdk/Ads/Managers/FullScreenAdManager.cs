using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Funnels;
using Aldervane.Ads.Impression;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Managers;

/// Preloads full-screen ads of one type and shows the most valuable one. The main mediator is asked first, then the bidder, whose ad has to be worth more.
public abstract class FullScreenAdManager(AdType adType, AdServices services, MediatorAdapter adapter, MediatorAdapter? rtbAdapter, DemandConfig demandConfig)
    : AdTypeManager(adType, services, adapter, rtbAdapter, demandConfig)
{
    static readonly Backoff pause = new(1, 64);

    int competitionsLost;
    bool shouldNotifyLoaded, hasNotifiedAvailable, hasReportedShield;

    public bool IsAdAvailable => HasMainAd || ActiveBidder is { } bidder && IsAvailable(bidder.Adapter);
    bool HasMainAd => IsAdTypeEnabled && IsAvailable(Main.Adapter);

    public bool IsAdPlacementAvailable(Placement? placement) => GetShowSkipReason(placement) is null && IsAdAvailable;

    // ---- implemented by each ad type ----

    protected abstract bool IsAvailable(MediatorAdapter adapter);

    /// Only a bidder gets a floor price.
    protected abstract void Request(MediatorAdapter adapter, float? floorPrice);

    protected abstract void Display(MediatorAdapter adapter, string placementName);
    protected virtual void Dismiss(MediatorAdapter adapter) { }
    protected virtual string GetOfferWallTag() => "";

    protected abstract void NotifyLoaded();
    protected abstract void NotifyAvailable();
    protected abstract void NotifyWillShow(string? network, string? creativeId);
    protected abstract void NotifyShown(ImpressionData impressionData);
    protected abstract void NotifyShowFailed(string reason);
    protected abstract void NotifyFinished();

    /// Adds the handlers by name, since the callbacks of all ad types only differ in the kind.
    protected void Listen(AdChannel? channel, Func<MediatorAdapter, IEventsListener?> getListener, string kind)
    {
        if (channel is null || getListener(channel.Adapter)?.Handlers is not { } handlers) return;
        handlers.Add($"On{kind}Loaded", (string json) => HandleAdLoaded(channel, json));
        handlers.Add($"On{kind}LoadFailed", (string json) => HandleAdLoadFailed(channel, json));
        handlers.Add($"On{kind}Shown", (string json) => HandleAdShown(channel, json));
        handlers.Add($"On{kind}ShowFailed", (string json) => HandleAdShowFailed(json));
        handlers.Add($"On{kind}Impression", (string json) => ShowFunnel.SetImpressionData(ChannelOf(ShowFunnel).Adapter.GetImpressionData(json)));
        handlers.Add($"On{kind}Dismissed", () => HandleAdDismissed(channel, AdDismissedReason.NONE));
        handlers.Add($"On{kind}Clicked", () => ShowFunnel.Tapped());
    }

    // ---- loading ----

    /// Loads an ad unless there is one, and retries failed loads. With notifyAdLoaded, the game is notified once an ad is available.
    public void Load(bool notifyAdLoaded)
    {
        shouldNotifyLoaded = notifyAdLoaded;
        if (Services.PlayerShield.StaticRuleTriggered is { } rule) SkipLoadOpportunity(AdSkipReason.AD_DISABLED, Detail(rule));
        else if (GetSkipReason(null) is { } reason) SkipLoadOpportunity(reason, "Ads Supply");
        else if (IsInShowingProcess) SkipLoadOpportunity(AdSkipReason.ALREADY_SHOWING, "");
        else if (IsAdAvailable)
        {
            SkipLoadOpportunity(AdSkipReason.ALREADY_LOADED, "");
            NotifyLoadedOnce();
        }
        else if (IsInLoadProcess) SkipLoadOpportunity(AdSkipReason.ALREADY_LOADING, "");
        else LoadMainAd();
    }

    void LoadMainAd(bool force = false)
    {
        if (!IsAdTypeEnabled)
        {
            SkipLoadOpportunity(AdSkipReason.AD_DISABLED, "Ads Demand");
            LoadRtbAd();
        }
        else if ((force || !Main.IsRetrying && !Main.IsLoading) && CanRequestElseRetry(Main)) Request(Main, null);
    }

    void LoadRtbAd()
    {
        if (ActiveBidder is not { } bidder)
        {
            if (Bidder is not null && Services.Rtb.IsDisabledBySettings) SkipLoadOpportunity(AdSkipReason.AD_DISABLED, "Ads Demand - RTB");
        }
        // Without a floor price there is no bidding: the main mediator's ad has an unknown value.
        else if (!bidder.IsRetrying && !bidder.IsLoading && CanRequestElseRetry(bidder) && Services.Rtb.CalculateFloorPrice(Main.Funnel) is { } floorPrice)
            Request(bidder, floorPrice);
    }

    void LoadAd(AdChannel channel, bool force = false)
    {
        if (channel == Main) LoadMainAd(force);
        else LoadRtbAd();
    }

    /// Whether the channel may request an ad. If it already has one, or if the player shield blocks ads, this schedules another attempt.
    bool CanRequestElseRetry(AdChannel channel)
    {
        if (Services.PlayerShield.DynamicRuleTriggered is { } rule)
        {
            if (!hasReportedShield) SkipLoadOpportunity(AdSkipReason.AD_DISABLED, Detail(rule));
            hasReportedShield = true;
        }
        else if (!IsAvailable(channel.Adapter))
        {
            hasReportedShield = false;
            return true;
        }
        RetryLoadAd(channel);
        return false;
    }

    void Request(AdChannel channel, double? floorPrice)
    {
        channel.Funnel = CreateLoadFunnel(channel.Adapter);
        channel.Funnel.SetIsLoading(GetAdUnit(), floorPrice, channel == Main ? null : Main.Funnel);
        channel.Requests++;
        Request(channel.Adapter, (float?)floorPrice);
    }

    void RetryLoadAd(AdChannel channel)
    {
        if (channel.IsRetrying || channel.IsLoading) return;
        channel.IsRetrying = true;
        Services.EngineFacade.StartRoutine(CoroutineUtils.ExecuteAfterTime(pause.After(channel.Requests), () =>
        {
            channel.IsRetrying = false;
            LoadAd(channel);
        }));
    }

    void HandleAdLoaded(AdChannel channel, string json)
    {
        var funnel = channel.Funnel;
        bool isExpected = funnel.Status is not LoadStatus.NONE && !funnel.HasFinishedLoadProcess;
        var impressionData = channel.Adapter.GetImpressionData(json);
        if (channel == Bidder)
        {
            if (!isExpected)
            {
                funnel.SendLoadedEvent();
                return;
            }
            impressionData = impressionData as RtbImpressionData;
            competitionsLost = 0;
        }
        else if (funnel.Status == LoadStatus.NONE) return;
        funnel.SetIsLoaded(impressionData);
        if (isExpected)
        {
            channel.Requests = 0;
            if (channel == Main) LoadRtbAdIfMissing();
            NotifyLoadedOnce();
        }
        NotifyAvailableOnce();
    }

    void HandleAdLoadFailed(AdChannel channel, string json)
    {
        var failure = FailureInfo.Parse(json);
        if (channel.Funnel.Status == LoadStatus.NONE || channel.Funnel.HasFinishedLoadProcess)
        {
            channel.Funnel.SendLoadFailedEvent(failure);
            return;
        }
        channel.Funnel.SetIsFailed(failure);
        if (channel == Main) LoadRtbAdIfMissing();
        RetryLoadAd(channel);
    }

    void LoadRtbAdIfMissing()
    {
        if (ActiveBidder is { } bidder && !IsAvailable(bidder.Adapter)) LoadRtbAd();
    }

    // ---- showing ----

    public void Show(Placement? placement)
    {
        if (GetShowSkipReason(placement, IsAdAvailable) is var (reason, detail))
        {
            SkipShowOpportunity(placement, reason, detail);
            NotifyShowFailed($"{reason}");
            return;
        }
        hasNotifiedAvailable = false;
        var (winner, competition) = SelectWinner();
        var funnel = ShowFunnel = CreateShowFunnel(placement, winner);
        funnel.SetIsRequested(GetAdUnit());
        winner.Funnel.SetIsFinished();
        funnel.SetIsReady(winner.Funnel, competition);
        NotifyWillShow(funnel.Ad.Network, funnel.Ad.CreativeId);
        DisplayAd(winner, GetDisplayPlacementName(placement));
        RecordImpression();
    }

    protected virtual void DisplayAd(AdChannel channel, string placementName)
    {
        ShowFunnel.StartDismissDelayedProcess((reason, funnelId) => HandleAdDismissed(channel, reason, funnelId));
        Display(channel.Adapter, placementName);
    }

    (AdChannel, AdCompetition?) SelectWinner()
    {
        if (Bidder is null) return (Main, null);
        var competition = new AdCompetition(Services.Events, AdType, GetAdUnit(), Finished(Main), Finished(Bidder));
        var (winner, status) = ActiveBidder is null ? (Main, RtbEngineStatus.RTB_DISABLED) : RunCompetition(Bidder);
        competition.SetCompetitionFinished(winner.Funnel.Mediator, status);
        // Discards a bidder's ad that keeps losing, since it prevents new bids.
        if (Services.Rtb.GetCompetitionsLimit(AdType) is >= 1 and var limit && competitionsLost > limit)
        {
            Bidder.Funnel.SetIsFinished();
            Dismiss(Bidder.Adapter);
        }
        return (winner, competition);

        static LoadFunnel? Finished(AdChannel channel) => channel.Funnel.HasFinishedLoadProcess ? channel.Funnel : null;
    }

    (AdChannel, RtbEngineStatus) RunCompetition(AdChannel bidder)
    {
        var floorPrice = bidder.Funnel.FloorPrice = Services.Rtb.CalculateFloorPrice(Main.Funnel);
        var (hasMainAd, hasRtbAd, isMainLoaded) = (HasMainAd, IsAvailable(bidder.Adapter), Main.Funnel.Status == LoadStatus.LOADED);
        if (hasMainAd && !hasRtbAd) return (Main, floorPrice is null ? RtbEngineStatus.RTB_SKIPPED : RtbEngineStatus.RTB_ENABLED);
        if (hasMainAd == hasRtbAd)
        {
            if (!isMainLoaded) return (Main, RtbEngineStatus.RTB_SKIPPED);
            if (!RtbManager.ShouldDisplayRtbAd(bidder.Funnel))
            {
                competitionsLost++;
                return (Main, RtbEngineStatus.RTB_ENABLED);
            }
        }
        else if (isMainLoaded) RetryLoadAd(Main);
        competitionsLost = 0;
        return (bidder, RtbEngineStatus.RTB_ENABLED);
    }

    /// Finds the show to which a callback belongs. Late callbacks belong to the ad that the channel dismissed last.
    protected ShowFunnel FindShowFunnel(AdChannel channel, string? funnelId = null) =>
        (funnelId is null ? ChannelOf(ShowFunnel) == channel : ShowFunnel.FunnelId == funnelId) ? ShowFunnel : channel.LastDismissed ?? ShowFunnel;

    void HandleAdShown(AdChannel channel, string json)
    {
        var funnel = FindShowFunnel(channel);
        if (funnel.Status == ShowStatus.NONE) return;
        var impressionData = ChannelOf(funnel).Adapter.GetImpressionData(json);
        if (funnel.HasBeenDismissed)
        {
            funnel.SetImpressionData(impressionData);
            funnel.SendDisplayedEvent("", fromDisplayedCallback: true);
            return;
        }
        funnel.SetIsShowing(impressionData, GetOfferWallTag());
        if (funnel == ShowFunnel) NotifyShown(funnel.ImpressionData);
    }

    void HandleAdShowFailed(string json)
    {
        if (ShowFunnel.Status == ShowStatus.NONE) return;
        var failure = FailureInfo.Parse(json);
        ShowFunnel.SetIsFailed(failure);
        LoadAd(ChannelOf(ShowFunnel));
        NotifyShowFailed($"{failure.Reason}");
        NotifyAvailableOnce();
    }

    void HandleAdDismissed(AdChannel channel, AdDismissedReason reason, string? funnelId = null)
    {
        var funnel = FindShowFunnel(channel, funnelId);
        bool isArtificial = reason == AdDismissedReason.ARTIFICIAL_DISMISS, isCurrent = funnel == ShowFunnel, isNews = isCurrent && !funnel.HasBeenDismissed;
        if (funnel.Status == ShowStatus.NONE || isArtificial && funnel.HasBeenDismissed) return;
        if (isNews && isArtificial && channel == Bidder) Dismiss(channel.Adapter);
        if (!funnel.HasBeenDisplayed && funnel.ImpressionTracked)
        {
            funnel.SendDisplayedEvent("", fromDisplayedCallback: false);
            if (isCurrent) NotifyShown(funnel.ImpressionData);
        }
        funnel.SetIsDismissed(reason);
        LoadAd(channel, force: !isArtificial);
        if (isNews)
        {
            NotifyFinished();
            NotifyAvailableOnce();
        }
        if (isCurrent) channel.LastDismissed = funnel;
    }

    // ---- callbacks to the game ----

    void NotifyLoadedOnce()
    {
        if (!shouldNotifyLoaded) return;
        shouldNotifyLoaded = false;
        NotifyLoaded();
    }

    void NotifyAvailableOnce()
    {
        if (hasNotifiedAvailable || IsInShowingProcess || !IsAvailable(Main.Adapter) && (Bidder is null || !IsAvailable(Bidder.Adapter))) return;
        hasNotifiedAvailable = true;
        NotifyAvailable();
    }
}
