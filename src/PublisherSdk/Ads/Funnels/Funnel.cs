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

    /// The one before it has made room by itself.
    public bool FromRefresh { get; init; }

    /// What the network has told.
    public ImpressionData ImpressionData { get; protected set; } = new();

    /// What is known of the ad, from whomever.
    public ImpressionData Ad { get; protected set; } = new();

    protected AdEvents Events { get; } = events;

    /// What the funnel is called in its events: "load" or "display".
    protected abstract string Kind { get; }

    protected void Send(EventType type, params IEnumerable<(string, object?)> values) => Events.Send(type,
        [("ad_type", AdType), ($"{Kind}_placement", Placement.Primary), ($"{Kind}_placement_extras", Placement.SerializeExtras()),
            ($"{Kind}_funnel_id", FunnelId), .. values]);
}
