using System.Globalization;
using System.Text.RegularExpressions;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Enums;
using Aldervane.RemoteConfig;

namespace Corrowin.Ads.Max;

/// Impression data as the main mediator reports it, with normalised names of network and precision.
public sealed partial class MaxImpressionData : ImpressionData
{
    public MaxImpressionData(string? impressionDataJson)
    {
        var told = JsonElementExtensions.Parse(impressionDataJson);
        AdUnitId = told.ReadText("ad_unit_id") ?? "";
        NetworkLineItemId = told.ReadText("network_placement_id") ?? "";
        CreativeId = told.ReadText("creative_id") ?? "";
        Revenue = double.TryParse(told.ReadText("impression_revenue"), NumberStyles.Any, CultureInfo.InvariantCulture, out double revenue)
            && double.IsFinite(revenue) ? revenue : 0;
        Precision = told.ReadText("impression_precision") is { Length: > 0 } precision ? FindName<ImpressionPrecision>(precision) ?? precision : "unknown";
        Network = told.ReadText("network_name") is { } network ? ParseNetwork(network) : "unknown";
        NetworkType = ParseNetworkType(Precision, Network);
    }

    /// Recognises the network by the part of its name before the first underscore. Unknown names are returned unchanged.
    static string ParseNetwork(string name)
    {
        string word = name.ToLowerInvariant().Split('_')[0];
        return word.Length == 0 ? "UNKNOWN" : FindName<AdNetwork>(NonAlphanumeric().Replace(word, "")) ?? name;
    }

    static AdNetworkType ParseNetworkType(string precision, string network) => Enum.TryParse<ImpressionPrecision>(precision, ignoreCase: true, out var known)
        ? TypeOf(known, network)
        : AdNetworkType.UNKNOWN;

    static AdNetworkType TypeOf(ImpressionPrecision precision, string network) => precision switch
    {
        ImpressionPrecision.ESTIMATED when network.ToUpperInvariant() is nameof(AdNetwork.FACEBOOK) or nameof(AdNetwork.META) => AdNetworkType.ADVANCED_BIDDING,
        ImpressionPrecision.EXACT or ImpressionPrecision.UNDISCLOSED or ImpressionPrecision.UNDEFINED => AdNetworkType.ADVANCED_BIDDING,
        ImpressionPrecision.PUBLISHER_DEFINED or ImpressionPrecision.ESTIMATED => AdNetworkType.TRADITIONAL,
        _ => AdNetworkType.UNKNOWN,
    };

    /// Returns the lower-case name of the first enum member that occurs in the text; null if there is none.
    static string? FindName<T>(string text) where T : struct, Enum =>
        Enum.GetNames<T>().Select(static name => name.ToLowerInvariant()).FirstOrDefault(name => text.Contains(name, StringComparison.Ordinal));

    [GeneratedRegex("[^a-zA-Z0-9]")]
    private static partial Regex NonAlphanumeric();
}
