using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Events;

namespace Aldervane.Ads.Funnels;

/// Whether a bidder took part.
public enum RtbEngineStatus { RTB_ENABLED, RTB_DISABLED, RTB_SKIPPED }

/// The main mediator's ad against a bidder's, for the same show.
public sealed class AdCompetition(AdEvents events, AdType adType, string adUnitId, LoadFunnel? main, LoadFunnel? bidder)
{
    const string EngineVersion = "2.0.0";

    readonly DateTime startTime = Loop.UtcNow;

    public string CompetitionId { get; } = Guid.NewGuid().ToString();
    public float FloorPrice => (float)(bidder?.FloorPrice ?? 0);

    /// Null as long as nobody has won.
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
