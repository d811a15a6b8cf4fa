using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Util;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Impression;

/// Impression data of an ad from real-time bidding (RTB).
public class RtbImpressionData : ImpressionData
{
    public string? AuctionId { get; set; }
}

public sealed class NimbusImpressionData : RtbImpressionData
{
    public NimbusImpressionData(string? impressionDataJson)
    {
        var told = JsonElementExtensions.Parse(impressionDataJson);
        AuctionId = told.ReadText("auction_id") ?? "";
        CreativeId = told.ReadText("creative_id") ?? "";
        Revenue = AdUtils.ToImpressionRevenue(told.ReadNumber("bid_raw") ?? 0);
        Network = told.ReadText("network")?.ToLowerInvariant() is { } network ? network == "aps" ? "amazon" : network : "";
    }
}

/// Impression data of the offer wall, whose network only reports its name.
public sealed class TapjoyImpressionData : ImpressionData
{
    public TapjoyImpressionData() => Network = "tapjoy";
}
