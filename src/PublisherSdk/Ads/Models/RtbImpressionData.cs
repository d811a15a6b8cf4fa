using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Util;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Impression;

/// Of an ad that was bid for.
public class RtbImpressionData : ImpressionData
{
    public string? AuctionId { get; set; }
}

public sealed class NimbusImpressionData : RtbImpressionData
{
    /// Where the text says nothing, there is nothing.
    public NimbusImpressionData(string? impressionDataJson)
    {
        var told = RemoteValues.Parse(impressionDataJson);
        AuctionId = told.ReadText("auction_id") ?? "";
        CreativeId = told.ReadText("creative_id") ?? "";
        Revenue = AdUtils.ToImpressionRevenue(told.ReadNumber("bid_raw") ?? 0);
        Network = told.ReadText("network")?.ToLowerInvariant() is { } network ? network == "aps" ? "amazon" : network : "";
    }
}

/// The offer wall tells nothing of what it shows.
public sealed class TapjoyImpressionData : ImpressionData
{
    public TapjoyImpressionData() => Network = "tapjoy";
}
