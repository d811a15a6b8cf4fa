using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Events;

namespace Aldervane.Ads.Funnels;

/// An attempt to load or to show an ad. The publisher hears of each of its steps.
public abstract class Funnel(AdEvents events, Placement? placement, AdMediator mediator, AdType adType)
{
    public string FunnelId { get; } = Guid.NewGuid().ToString();
    public Placement Placement { get; } = placement ?? Placement.NonePlacement;
    public AdMediator Mediator { get; protected set; } = mediator;
    public AdType AdType { get; } = adType;
    public string AdUnitId { get; protected set; } = "";

    /// Whether the attempt belongs to a banner refresh, in which the network replaces the visible ad.
    public bool FromRefresh { get; init; }

    /// Data about the ad as its network reported it.
    public ImpressionData ImpressionData { get; protected set; } = new();

    /// Data about the ad, merged from all sources.
    public ImpressionData Ad { get; protected set; } = new();

    protected AdEvents Events { get; } = events;

    /// Prefix of the event parameters: "load" or "display".
    protected abstract string Kind { get; }

    protected void Send(EventType type, params IEnumerable<(string, object?)> values) => Events.Send(type,
        [("ad_type", AdType), ($"{Kind}_placement", Placement.Primary), ($"{Kind}_placement_extras", Placement.SerializeExtras()),
            ($"{Kind}_funnel_id", FunnelId), .. values]);
}
