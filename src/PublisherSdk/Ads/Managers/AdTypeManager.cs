using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Api.Public;
using Aldervane.Ads.Config;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Events;
using Aldervane.Ads.Funnels;
using Aldervane.Ads.Services;
using Aldervane.FrequencyCapping;

namespace Aldervane.Ads.Managers;

/// Services that the managers of all ad types share.
public sealed record AdServices(
    IAdsApi Api, IEngineFacade EngineFacade, AdEvents Events, PlatformHelper Helper, AdsSupplyService Supply, PlayerShieldService PlayerShield, RtbManager Rtb);

/// One of the two sources of an ad, the main mediator or the bidder, with the state of its current load.
public sealed class AdChannel(MediatorAdapter adapter, LoadFunnel funnel)
{
    public MediatorAdapter Adapter => adapter;
    public LoadFunnel Funnel { get; set; } = funnel;
    public bool IsLoading => Funnel.Status == LoadStatus.LOADING;

    /// Number of requests since the last successful load. The retry backoff grows with it.
    public int Requests { get; set; }

    public bool IsRetrying { get; set; }

    /// The ad that was dismissed last. Its network may still send callbacks for it.
    public ShowFunnel? LastDismissed { get; set; }
}

/// Loads and shows the ads of one type.
public abstract class AdTypeManager
{
    protected AdTypeManager(AdType adType, AdServices services, MediatorAdapter adapter, MediatorAdapter? rtbAdapter, DemandConfig demandConfig)
    {
        (AdType, Services, DemandConfig) = (adType, services, demandConfig);
        Main = new(adapter, CreateLoadFunnel(adapter));
        if (rtbAdapter is not null) Bidder = new(rtbAdapter, CreateLoadFunnel(rtbAdapter));
        ShowFunnel = CreateShowFunnel(null, Main);
    }

    public AdType AdType { get; }

    public ShowFunnel ShowFunnel { get; protected set; }
    public bool IsInShowingProcess => ShowFunnel.IsInShowingProcess;

    protected AdServices Services { get; }
    protected AdsCallbacks Callbacks => Services.Api.Callbacks;
    protected DemandConfig DemandConfig { get; }
    protected AdChannel Main { get; }

    /// Null where nobody bids.
    protected AdChannel? Bidder { get; }

    protected bool IsAdTypeEnabled => DemandConfig.IsAdTypeEnabled(AdType);
    protected bool IsInLoadProcess => Main.IsLoading || ActiveBidder is { IsLoading: true };

    /// The bidder, or null while bidding is disabled.
    protected AdChannel? ActiveBidder => Services.Rtb.IsRtbEnabled(AdType) ? Bidder : null;

    public abstract string GetAdUnit();

    /// Returns why no ad may be shown at this placement; null if one may. Without a placement, only the ad type is checked.
    public AdSkipReason? GetSkipReason(Placement? placement) => Services.Supply.GetSkipReason(AdType, placement);

    public bool IsAdPlacementEligible(Placement? placement) => GetSkipReason(placement) is null;
    public NextOpportunity GetAdNextOpportunity(Placement? placement) => Services.Supply.GetNextOpportunity(AdType, placement);

    public void SkipLoadOpportunity(Enum reason, string reasonDetail) => CreateLoadFunnel(Main.Adapter).SetIsOppSkipped(reason, reasonDetail);

    public void SkipShowOpportunity(Placement? placement, Enum reason, string reasonDetail) =>
        CreateShowFunnel(placement, Main).SetIsOppSkipped(reason, reasonDetail, expired: false);

    public IReadOnlyList<(string Name, string? Value)> LastAdInfo() =>
    [
        ("ad_type", $"{AdType}"), ("mediator", $"{ShowFunnel.Mediator}"), ("network", ShowFunnel.Ad.Network), ("creative_id", ShowFunnel.Ad.CreativeId),
        ("ad_unit_id", ShowFunnel.AdUnitId), ("load_funnel_id", ShowFunnel.LoadFunnelId), ("show_funnel_id", ShowFunnel.FunnelId),
    ];

    protected LoadFunnel CreateLoadFunnel(MediatorAdapter adapter, bool fromRefresh = false) =>
        new(Services.Events, adapter.GetAdMediator(), AdType) { FromRefresh = fromRefresh };

    protected ShowFunnel CreateShowFunnel(Placement? placement, AdChannel channel, bool fromRefresh = false) =>
        new(Services.Events, Services.EngineFacade, Services.Helper, placement, channel.Adapter.GetAdMediator(), AdType) { FromRefresh = fromRefresh };

    protected AdChannel ChannelOf(ShowFunnel funnel) => Bidder is not null && funnel.Mediator == Bidder.Adapter.GetAdMediator() ? Bidder : Main;

    protected void RecordImpression() => Services.Supply.HandleImpression(AdType, ShowFunnel.Placement);

    /// Returns why a show is refused even if an ad is loaded; null if it is allowed.
    protected (AdSkipReason Reason, string Detail)? GetShowSkipReason(Placement? placement)
    {
        if (Services.PlayerShield.RuleTriggered is { } rule) return (AdSkipReason.AD_DISABLED, Detail(rule));
        return GetSkipReason(placement) is { } reason ? (reason, "Ads Supply") : null;
    }

    protected (AdSkipReason Reason, string Detail)? GetShowSkipReason(Placement? placement, bool isReady) =>
        GetShowSkipReason(placement) ?? (IsInShowingProcess ? (AdSkipReason.ALREADY_SHOWING, "") : isReady ? null : (AdSkipReason.NO_AD_READY, ""));

    protected static string Detail(PlayerShieldRule rule) => $"Player Shield - {rule}";

    /// Placement name for the mediator; empty if the settings don't allow forwarding it.
    protected static string GetDisplayPlacementName(Placement? placement) => AdsInternalConfig.ShouldForwardPlacementToMediator ? placement?.Primary ?? "" : "";
}
