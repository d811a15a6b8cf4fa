using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Events;

namespace Aldervane.Ads.Funnels;

public enum RtbEngineStatus { RTB_ENABLED, RTB_DISABLED, RTB_SKIPPED }

/// Competition between the main mediator's ad and the bidder's for one show. The outcome is sent as an analytics event.
public sealed class AdCompetition(AdEvents events, AdType adType, string adUnitId, LoadFunnel? main, LoadFunnel? bidder)
{
    const string EngineVersion = "2.0.0";

    readonly DateTime startTime = Loop.UtcNow;

    public string CompetitionId { get; } = Guid.NewGuid().ToString();
    public float FloorPrice => (float)(bidder?.FloorPrice ?? 0);

    /// The ad that lost; null without a winner or without a competitor.
    public LoadFunnel? Loser { get; private set; }

    public void SetCompetitionFinished(AdMediator winner, RtbEngineStatus engineStatus)
    {
        Loser = winner == AdMediator.NONE ? null : main?.Mediator == winner ? bidder : bidder?.Mediator == winner ? main : null;
        events.Send(EventType.AD_COMPETITION,
            ("ad_type", adType), ("competition_id", CompetitionId), ("duration", (long)(Loop.UtcNow - startTime).TotalMilliseconds), ("ad_unit_id", adUnitId),
            ("engine_version", EngineVersion), ("engine_status", engineStatus), ("mediator_won", winner),
            ("load_funnel_id_max", main?.FunnelId ?? ""), ("load_funnel_id_nimbus", bidder?.FunnelId ?? ""),
            ("ad_network_type", main?.Ad.NetworkType ?? AdNetworkType.UNKNOWN),
            ("floor_price_nimbus", FloorPrice), ("impression_revenue_max", main?.Ad.Revenue ?? 0), ("impression_revenue_nimbus", bidder?.Ad.Revenue ?? 0),
            ("ad_network", AdEvents.Network(main?.Ad.Network)), ("network_placement_id", main?.Ad.NetworkLineItemId ?? ""));
    }
}
