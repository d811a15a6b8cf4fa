using Aldervane.Ads.Util;

namespace Aldervane.Ads.Api.Models;

/// Data that an ad network reports about an ad that it has loaded or shown.
public class ImpressionData
{
    public string? AdUnitId { get; set; }
    public string? NetworkLineItemId { get; set; }
    public string? CreativeId { get; set; }

    /// Revenue of this single impression, not of a thousand.
    public double Revenue { get; set; }

    /// The name of an ImpressionPrecision.
    public string? Precision { get; set; }

    public string? Network { get; set; }
    public AdNetworkType NetworkType { get; set; }

    /// Merges the data from loading and from showing an ad. Where both have a value, the latter counts.
    public static ImpressionData MergeImpressionData(ImpressionData load, ImpressionData display) => new()
    {
        AdUnitId = Last(load.AdUnitId, display.AdUnitId),
        NetworkLineItemId = Last(load.NetworkLineItemId, display.NetworkLineItemId),
        CreativeId = Last(load.CreativeId, display.CreativeId),
        Revenue = AdUtils.IsZero(display.Revenue) ? load.Revenue : display.Revenue,
        Precision = Last(load.Precision, display.Precision),
        Network = Last(load.Network, display.Network),
        NetworkType = display.NetworkType == AdNetworkType.UNKNOWN ? load.NetworkType : display.NetworkType,
    };

    static string? Last(string? load, string? display) => string.IsNullOrEmpty(display) ? load : display;
}
