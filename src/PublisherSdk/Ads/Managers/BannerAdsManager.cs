using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Funnels;
using Aldervane.Ads.Impression;

namespace Aldervane.Ads.Managers;

/// Manages banners, which stay at the edge of the screen during play. A network may replace its banner at any time; the bidder is asked when the main mediator
/// has none.
public sealed class BannerAdsManager : AdTypeManager
{
    Placement adViewPlacement = Placement.NonePlacement;
    bool showsAutomatically;

    public BannerAdsManager(AdServices services, MediatorAdapter adapter, MediatorAdapter? rtbAdapter, DemandConfig demandConfig)
        : base(AdType.BANNER, services, adapter, rtbAdapter, demandConfig)
    {
        foreach (var channel in new[] { Main, Bidder })
        {
            if (channel?.Adapter.GetBannerEventsListener() is not { } listener) continue;
            listener.SetOnAdViewLoaded(json => HandleAdViewReady(channel, json));
            listener.SetOnAdViewLoadFailed(json => HandleAdViewLoadFailed(channel, json));
            listener.SetOnAdViewWillShow(_ => HandleAdViewWillShow());
            listener.SetOnAdViewShown(_ => HandleAdViewShown());
            listener.SetOnAdViewShowFailed(HandleAdViewShowFailed);
            listener.SetOnAdViewClicked(() => ShowFunnel.Tapped());
        }
    }

    /// True from the request for a banner until it is hidden.
    public bool IsAdViewProcessRunning { get; private set; }

    public bool IsAdViewShowing { get; private set; }

    bool IsReadyToShowMainAd => Main.Funnel.Status == LoadStatus.LOADED && IsAdTypeEnabled && Main.Adapter.IsBannerAvailable();
    bool IsBidderLoaded => Bidder?.Funnel.Status == LoadStatus.LOADED;

    /// The channel whose ad is shown next.
    AdChannel Loaded => IsBidderLoaded ? Bidder! : Main;

    public override string GetAdUnit() => Main.Adapter.GetBannerAdUnit();

    public bool IsAdViewAvailable(Placement? placement) => GetShowSkipReason(placement) is null && (IsReadyToShowMainAd || IsBidderLoaded);

    public void SkipShowBannerOpportunity(Placement? placement, Enum reason, string reasonDetail)
    {
        SkipLoadOpportunity(reason, reasonDetail);
        SkipShowOpportunity(placement, reason, reasonDetail);
    }

    // ---- requests from the game ----

    public void LoadAndShow(Placement placement, int x, int y)
    {
        if (GetShowSkipReason(placement) is var (reason, detail))
        {
            SkipShowBannerOpportunity(placement, reason, detail);
            Callbacks.OnBannerLoadFailed?.Invoke($"{reason}");
        }
        else if (!IsAdTypeEnabled)
        {
            SkipShowBannerOpportunity(placement, AdSkipReason.AD_DISABLED, "Ads Demand");
            if (ActiveBidder is null) return;
            SetAdViewLayout(placement, x, y);
            LoadAndShowRtb();
        }
        else if (IsInLoadProcess) SkipShowBannerOpportunity(placement, AdSkipReason.ALREADY_LOADING, "");
        else if (IsInShowingProcess) SkipShowBannerOpportunity(placement, AdSkipReason.ALREADY_SHOWING, "");
        else if (IsReadyToShowMainAd) Show(placement, x, y);
        else
        {
            SetAdViewLayout(placement, x, y);
            showsAutomatically = true;
            Begin(Main);
            Main.Adapter.LoadBanner(true);
        }
    }

    /// The bidder's banner always shows itself.
    void LoadAndShowRtb()
    {
        if (GetSkipReason(adViewPlacement) is { } reason)
        {
            SkipShowBannerOpportunity(adViewPlacement, reason, "Ads Supply");
            Callbacks.OnBannerLoadFailed?.Invoke($"{reason}");
        }
        else if (IsInLoadProcess) SkipShowBannerOpportunity(adViewPlacement, AdSkipReason.ALREADY_LOADING, "");
        else if (IsInShowingProcess) SkipShowBannerOpportunity(adViewPlacement, AdSkipReason.ALREADY_SHOWING, "");
        else
        {
            Begin(Bidder!);
            Bidder!.Adapter.LoadBanner(true);
        }
    }

    public void Load(Placement placement, int x, int y)
    {
        if (GetShowSkipReason(null) is var (reason, detail)) Refuse(reason, detail);
        else if (!IsAdTypeEnabled) Refuse(AdSkipReason.AD_DISABLED, "Ads Demand");
        else if (IsInShowingProcess) Refuse(AdSkipReason.ALREADY_SHOWING, "");
        else if (IsInLoadProcess) SkipLoadOpportunity(AdSkipReason.ALREADY_LOADING, "");
        else if (IsReadyToShowMainAd)
        {
            SkipLoadOpportunity(AdSkipReason.ALREADY_LOADED, "");
            NotifyLoaded(Main.Funnel.ImpressionData);
        }
        else
        {
            SetAdViewLayout(placement, x, y);
            (IsAdViewProcessRunning, showsAutomatically) = (true, false);
            BeginLoad(Main);
            Main.Adapter.LoadBanner(false);
        }

        void Refuse(AdSkipReason reason, string detail)
        {
            SkipLoadOpportunity(reason, detail);
            Callbacks.OnBannerLoadFailed?.Invoke($"{reason}");
        }
    }

    public void Show(Placement placement, int x, int y)
    {
        if (GetShowSkipReason(placement, IsReadyToShowMainAd) is var (reason, detail))
        {
            SkipShowOpportunity(placement, reason, detail);
            Callbacks.OnBannerShowFailed?.Invoke($"{reason}");
            return;
        }
        SetAdViewLayout(placement, x, y);
        BeginShow(Main);
        (IsAdViewProcessRunning, showsAutomatically) = (true, false);
        HandleAdViewWillShow();
        Main.Adapter.ShowBanner();
    }

    public void MoveAdView(Placement placement, int x, int y)
    {
        if (Services.PlayerShield.RuleTriggered is null) SetAdViewLayout(placement, x, y);
    }

    public void Hide(AdDismissedReason reason)
    {
        if (ShowFunnel.Status == ShowStatus.SHOWING)
        {
            HideAdView();
            ShowFunnel.SetIsDismissed(reason);
            Callbacks.OnBannerFinished?.Invoke($"{reason}");
            return;
        }
        var canceled = new FailureInfo(AdFailureReason.AD_CANCELED);
        if (showsAutomatically || IsInShowingProcess) HideAdView();
        if (IsInShowingProcess) ShowFunnel.SetIsFailed(canceled);
        // Cancels pending loads whose banner would be shown automatically.
        if (!showsAutomatically) return;
        if (Main.IsLoading) Main.Funnel.SetIsFailed(canceled);
        if (Bidder is { IsLoading: true }) Bidder.Funnel.SetIsFailed(canceled);
    }

    public void FadeInAdView(float duration) => ForEachActiveAdapter(adapter => adapter.FadeInBanner(duration));
    public void FadeOutAdView(float duration) => ForEachActiveAdapter(adapter => adapter.FadeOutBanner(duration));

    void ForEachActiveAdapter(Action<MediatorAdapter> action)
    {
        if (!IsAdPlacementEligible(adViewPlacement)) return;
        if (IsAdTypeEnabled) action(Main.Adapter);
        if (ActiveBidder is { } bidder) action(bidder.Adapter);
    }

    void SetAdViewLayout(Placement placement, int x, int y)
    {
        adViewPlacement = placement;
        var helper = Services.Helper;
        ForEachActiveAdapter(adapter =>
        {
            if (adapter == Main.Adapter && GetDisplayPlacementName(placement) is { Length: > 0 } name) adapter.SetBannerPlacement(name);
            adapter.SetBannerLayout(helper.AdaptHorizontallyToPlatform(x), helper.AdaptVerticallyToPlatform(y),
                helper.GetBannerWidthForNative(), helper.GetBannerHeightForNative(), helper.GetBannerWidthDp(), helper.GetBannerHeightDp());
        });
    }

    void HideAdView()
    {
        (IsAdViewProcessRunning, IsAdViewShowing) = (false, false);
        if (IsAdTypeEnabled) Main.Adapter.HideBanner();
        if (Services.Rtb.IsAdTypeEnabled(AdType)) Bidder?.Adapter.HideBanner();
    }

    // ---- funnels ----

    void Begin(AdChannel channel, bool fromRefresh = false)
    {
        IsAdViewProcessRunning = true;
        BeginLoad(channel, fromRefresh);
        BeginShow(channel, fromRefresh);
    }

    void BeginLoad(AdChannel channel, bool fromRefresh = false)
    {
        channel.Funnel = CreateLoadFunnel(channel.Adapter, fromRefresh);
        channel.Funnel.SetIsLoading(GetAdUnit());
    }

    void BeginShow(AdChannel channel, bool fromRefresh = false)
    {
        ShowFunnel = CreateShowFunnel(adViewPlacement, channel, fromRefresh);
        ShowFunnel.SetIsRequested(GetAdUnit());
    }

    /// Banner refresh: the network replaces the visible banner, so its funnels end and new ones begin.
    void Refresh(AdChannel channel)
    {
        if (ShowFunnel.Status != ShowStatus.SHOWING) return;
        ShowFunnel.SetIsDismissed(AdDismissedReason.REFRESH);
        Begin(channel, fromRefresh: true);
    }

    // ---- callbacks from the networks ----

    void HandleAdViewReady(AdChannel channel, string json)
    {
        if (!IsAdViewProcessRunning || channel.Funnel.Status == LoadStatus.NONE) return;
        var impressionData = channel.Adapter.GetImpressionData(json);
        Refresh(channel);
        channel.Funnel.SetIsLoaded(channel == Bidder ? impressionData as RtbImpressionData : impressionData);
        NotifyLoaded(channel.Funnel.ImpressionData);
    }

    void NotifyLoaded(ImpressionData impressionData)
    {
        Callbacks.OnBannerLoaded?.Invoke(impressionData.Network);
        Callbacks.OnBannerLoadedWithInfo?.Invoke(impressionData);
    }

    void HandleAdViewWillShow()
    {
        if (!IsAdViewProcessRunning || ShowFunnel.Status == ShowStatus.NONE) return;
        IsAdViewShowing = true;
        ShowFunnel.SetIsReady(Loaded.Funnel, null);
        Callbacks.OnBannerWillShow?.Invoke(ShowFunnel.Ad.Network, ShowFunnel.Ad.CreativeId);
    }

    void HandleAdViewShown()
    {
        if (!IsAdViewShowing || ShowFunnel.Status == ShowStatus.NONE) return;
        Loaded.Funnel.SetIsFinished();
        ShowFunnel.SetIsShowing(null, "");
        RecordImpression();
        Callbacks.OnBannerShown?.Invoke();
    }

    void HandleAdViewLoadFailed(AdChannel channel, string json)
    {
        if (channel.Funnel.Status == LoadStatus.NONE) return;
        HandleAdViewFailure();
        var failure = FailureInfo.Parse(json);
        channel.Funnel.SetIsFailed(failure);
        if (IsInShowingProcess) ShowFunnel.SetIsFailed(failure);
        if (channel == Main && showsAutomatically && ActiveBidder is { IsLoading: false }) LoadAndShowRtb();
        else Callbacks.OnBannerLoadFailed?.Invoke($"{failure.Reason}");
    }

    void HandleAdViewShowFailed(string json)
    {
        if (ShowFunnel.Status == ShowStatus.NONE) return;
        HandleAdViewFailure();
        var failure = FailureInfo.Parse(json);
        // Marks a pending load as failed, or the next request would be refused as already loading.
        if (ChannelOf(ShowFunnel) is { IsLoading: true } channel) channel.Funnel.SetIsFailed(failure);
        ShowFunnel.SetIsFailed(failure);
        Callbacks.OnBannerShowFailed?.Invoke($"{failure.Reason}");
    }

    void HandleAdViewFailure()
    {
        if (!IsAdViewProcessRunning) return;
        Refresh(ChannelOf(ShowFunnel));
        HideAdView();
    }
}
