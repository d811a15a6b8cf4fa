using System.Collections;
using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Events;
using AldervaneAds;

namespace Aldervane.Ads.Funnels;

public enum ShowStatus { NONE, OPP_SKIPPED, REQUESTED, READY, SHOWING, DISMISSED, REWARDED, FAILED }

public sealed class ShowFunnel(
    AdEvents events, IEngineFacade engineFacade, PlatformHelper platformHelper, Placement? placement, AdMediator mediator, AdType adType)
    : Funnel(events, placement, mediator, adType)
{
    readonly FpsReporter? fpsReporter = adType == AdType.BANNER ? AldervaneServiceFactory.GetServiceIfExists<FpsReporter>() : null;
    readonly IntervalFpsRecorder fps = new();
    readonly WelfordRecorder fpsSpread = new();
    LoadFunnel? loadFunnel;
    AdCompetition? competition;
    Routine? dismissal;

    public ShowStatus Status { get; private set; }
    public bool HasBeenDisplayed { get; private set; }
    public bool HasBeenDismissed { get; private set; }

    /// Whether the network has reported the impression.
    public bool ImpressionTracked { get; private set; }

    public bool IsInShowingProcess => Status is ShowStatus.SHOWING or ShowStatus.REQUESTED or ShowStatus.READY or ShowStatus.REWARDED && !HasBeenDismissed;
    public bool IsFinished => Status is ShowStatus.FAILED or ShowStatus.DISMISSED || HasBeenDismissed;
    public string LoadFunnelId => loadFunnel?.FunnelId ?? "unknown";

    protected override string Kind => "display";

    public void SetIsOppSkipped(Enum reason, string reasonDetail, bool expired)
    {
        Status = ShowStatus.OPP_SKIPPED;
        Send(EventType.AD_DISPLAY_OPP_SKIPPED, [("reason", $"{reason}"), ("reason_detail", reasonDetail), ("from_expiration", expired), .. SupplyInfo]);
    }

    public void SetIsRequested(string adUnitId)
    {
        (AdUnitId, Status) = (adUnitId, ShowStatus.REQUESTED);
        Send(EventType.AD_DISPLAY_REQUESTED, [("from_refresh", FromRefresh), ("ad_unit_id", AdUnitId), .. SupplyInfo]);
    }

    public void SetIsReady(LoadFunnel loaded, AdCompetition? wonCompetition)
    {
        (loadFunnel, competition, Mediator, Ad, Status) = (loaded, wonCompetition, loaded.Mediator, loaded.Ad, ShowStatus.READY);
        Send(EventType.AD_WILL_DISPLAY, [.. AdInfo, ("network_placement_id", Ad.NetworkLineItemId), ("impression_precision", Ad.Precision),
            ("impression_revenue", Ad.Revenue), ("ad_network_type", Ad.NetworkType), ("is_tracked_session", Events.IsSessionTracked)]);
    }

    /// Merges a report of the network, which may arrive late and more than once.
    public void SetImpressionData(ImpressionData? impressionData)
    {
        if (impressionData is null) return;
        ImpressionTracked = true;
        ImpressionData = ImpressionData.MergeImpressionData(loadFunnel?.ImpressionData ?? new(), impressionData);
        Ad = ImpressionData.MergeImpressionData(Ad, ImpressionData);
    }

    public void SetIsShowing(ImpressionData? impressionData, string offerWallTag)
    {
        SetImpressionData(impressionData);
        Status = ShowStatus.SHOWING;
        SendDisplayedEvent(offerWallTag, fromDisplayedCallback: true);
    }

    public void SendDisplayedEvent(string offerWallTag, bool fromDisplayedCallback)
    {
        HasBeenDisplayed = true;
        fpsReporter?.RegisterRecorder(fps);
        fpsReporter?.RegisterRecorder(fpsSpread);
        var loser = competition?.Loser;
        Send(EventType.AD_DISPLAYED, [.. AdInfo, ("tapjoy_tag", offerWallTag), ("impression_revenue", Ad.Revenue), ("impression_precision", Ad.Precision),
            ("ad_network_type", Ad.NetworkType), ("competition_id", competition?.CompetitionId ?? ""),
            ("impression_revenue_competitor", loser?.Ad.Revenue ?? 0), ("impression_precision_competitor", loser?.Ad.Precision ?? ""),
            ("ad_mediator_competitor", loser?.Mediator ?? AdMediator.NONE), ("floor_price_nimbus", competition?.FloorPrice ?? 0),
            ("network_placement_id", Ad.NetworkLineItemId),
            ("ad_network_extras", $$"""{"from_callback":"{{(fromDisplayedCallback ? "onAdShown" : "onAdRevenuePaid")}}"}""")]);
    }

    /// Reports the dismissal. An artificial one is ignored if the ad has already been dismissed.
    public void SetIsDismissed(AdDismissedReason reason)
    {
        if (reason != AdDismissedReason.ARTIFICIAL_DISMISS) StopDismissDelayedProcess();
        else if (HasBeenDismissed) return;
        HasBeenDismissed = true;
        Send(EventType.AD_DISMISSED, [.. AdInfo, ("reason", $"{reason}"), .. StopRecording()]);
        Status = ShowStatus.DISMISSED;
    }

    public void SetIsRewarded(Reward? reward)
    {
        Status = ShowStatus.REWARDED;
        Send(EventType.AD_REWARDED, [.. AdInfo, ("reward_item", reward?.Currency ?? ""), ("reward_quantity", reward?.Quantity ?? 0)]);
    }

    public void Tapped() => Send(EventType.AD_CLICKED,
    [
        .. LoadInfo, ("ad_network", AdEvents.Network(Ad.Network)), ("ad_unit_id", AdUnitId), ("from_refresh", FromRefresh), ("ad_mediator", Mediator),
    ]);

    public void SetIsFailed(FailureInfo failure)
    {
        StopDismissDelayedProcess();
        StopRecording();
        Status = ShowStatus.FAILED;
        Send(EventType.AD_DISPLAY_FAILED,
            ("ad_mediator", Mediator), ("reason", $"{failure.Reason}"), ("reason_detail", failure.ReasonDetail),
            ("from_refresh", FromRefresh), ("ad_unit_id", AdUnitId), ("competition_id", competition?.CompetitionId ?? ""));
    }

    /// Starts the artificial dismissal: some networks never report that their ad was closed, and the game would wait for it forever.
    public void StartDismissDelayedProcess(Action<AdDismissedReason, string> dismiss) => dismissal = engineFacade.StartRoutine(Dismiss(dismiss));

    public void StopDismissDelayedProcess()
    {
        if (dismissal is not null) engineFacade.StopRoutine(dismissal);
        dismissal = null;
    }

    IEnumerator Dismiss(Action<AdDismissedReason, string> dismiss)
    {
        double delay = AdsInternalConfig.GetFullscreenAdArtificialDismissDelaySeconds(AdType, Mediator);
        double interval = AdsInternalConfig.GetCheckFullscreenAdVisibleInNativeSeconds(AdType, Mediator);
        if (delay < 0) yield break;
        yield return Wait.Seconds(delay);
        while (interval >= 0 && platformHelper.IsFullscreenAdVisible() && !IsFinished) yield return Wait.Seconds(interval);
        yield return Wait.Seconds(AdsInternalConfig.GetFullscreenAdArtificialDismissExtraDelaySeconds(AdType, Mediator));
        dismiss(AdDismissedReason.ARTIFICIAL_DISMISS, FunnelId);
    }

    IEnumerable<(string, object?)> StopRecording()
    {
        if (fpsReporter is null) return [];
        fpsReporter.UnregisterRecorder(fps);
        fpsReporter.UnregisterRecorder(fpsSpread);
        return
        [
            ("fps_avg", fps.FpsAvg), ("fps_min", fps.FpsMin), ("fps_max", fps.FpsMax),
            ("fps_welford_mean", fpsSpread.Mean), ("fps_welford_variance", fpsSpread.Variance),
        ];
    }

    (string, object?)[] AdInfo =>
    [
        ("ad_mediator", Mediator), ("ad_network", AdEvents.Network(Ad.Network)), .. LoadInfo,
        ("from_refresh", FromRefresh), ("ad_unit_id", AdUnitId), ("creative_id", Ad.CreativeId),
    ];

    (string, object?)[] LoadInfo =>
    [
        ("load_funnel_id", LoadFunnelId), ("load_placement", (loadFunnel?.Placement ?? Placement.NonePlacement).Primary),
        ("load_placement_extras", loadFunnel?.Placement.SerializeExtras()),
    ];

    IEnumerable<(string, object?)> SupplyInfo
    {
        get
        {
            var (id, description, version) = AdsSupplyConfig.GetSupplyConfigInfo(AdType, Placement);
            return [("supply_config_id", id), ("supply_config_description", description), ("supply_config_version", version)];
        }
    }
}
