using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Events;
using Aldervane.Ads.Impression;

namespace Aldervane.Ads.Funnels;

/// State of a load. FINISHED means that the loaded ad was shown or discarded.
public enum LoadStatus { NONE, OPP_SKIPPED, LOADING, LOADED, FINISHED, FAILED }

public sealed class LoadFunnel(AdEvents events, AdMediator mediator, AdType adType) : Funnel(events, Placement.LoadPlacement, mediator, adType)
{
    DateTime startLoadTime = Loop.UtcNow;
    string? auctionId;

    public LoadStatus Status { get; private set; }
    public bool HasFinishedLoadProcess => Status is LoadStatus.LOADED or LoadStatus.FAILED or LoadStatus.FINISHED;

    /// Lowest accepted bid, per thousand impressions (CPM); null for the main mediator.
    public double? FloorPrice { get; set; }

    protected override string Kind => "load";

    public void SetIsOppSkipped(Enum reason, string reasonDetail)
    {
        Status = LoadStatus.OPP_SKIPPED;
        Send(EventType.AD_LOAD_OPP_SKIPPED, [("reason", $"{reason}"), ("reason_detail", reasonDetail), .. AdsEnabledInfo]);
    }

    /// For the bidder, the competitor is the main mediator's load: its line item is reported with the bidder's events.
    public void SetIsLoading(string adUnitId, double? floorPrice = null, LoadFunnel? competitor = null)
    {
        (AdUnitId, FloorPrice, Status, startLoadTime) = (adUnitId, floorPrice, LoadStatus.LOADING, Loop.UtcNow);
        if (competitor?.Status == LoadStatus.LOADED)
            Ad = new() { NetworkLineItemId = competitor.Ad.NetworkLineItemId, NetworkType = competitor.Ad.NetworkType };
        Send(EventType.AD_LOAD_REQUESTED, [("from_refresh", FromRefresh), ("ad_unit_id", AdUnitId), ("ad_mediator", Mediator), .. AdsEnabledInfo]);
    }

    public void SetIsLoaded(ImpressionData? impressionData)
    {
        var bid = impressionData as RtbImpressionData;
        (ImpressionData, auctionId) = (impressionData ?? ImpressionData, bid?.AuctionId);
        Ad = bid is null ? impressionData ?? Ad : ImpressionData.MergeImpressionData(Ad, bid);
        Status = LoadStatus.LOADED;
        SendLoadedEvent();
    }

    public void SetIsFinished() => Status = LoadStatus.FINISHED;

    public void SetIsFailed(FailureInfo failure)
    {
        Status = LoadStatus.FAILED;
        SendLoadFailedEvent(failure);
    }

    public void SendLoadedEvent() => Send(EventType.AD_LOADED,
        ("ad_mediator", Mediator), ("ad_network", AdEvents.Network(Ad.Network)), ("ad_network_type", Ad.NetworkType), ("duration", Duration),
        ("from_refresh", FromRefresh), ("ad_unit_id", AdUnitId), ("creative_id", Ad.CreativeId), ("impression_revenue", Ad.Revenue),
        ("impression_precision", Ad.Precision), ("floor_price_nimbus", (float)(FloorPrice ?? 0)), ("auction_id", auctionId),
        ("ad_network_extras", """{"unified_id_status":false}"""),
        ("network_placement_id", Ad.NetworkLineItemId));

    public void SendLoadFailedEvent(FailureInfo failure) => Send(EventType.AD_LOAD_FAILED,
        ("ad_mediator", Mediator), ("duration", Duration), ("reason", $"{failure.Reason}"), ("reason_detail", failure.ReasonDetail),
        ("from_refresh", FromRefresh), ("ad_unit_id", AdUnitId));

    long Duration => (long)(Loop.UtcNow - startLoadTime).TotalMilliseconds;

    IEnumerable<(string, object?)> AdsEnabledInfo
    {
        get
        {
            var (id, description, version) = AdsSupplyConfig.GetAdsEnabledInfo(AdType);
            return [("ad_enabled_config_id", id), ("ad_enabled_config_description", description), ("ad_enabled_config_version", version)];
        }
    }
}
