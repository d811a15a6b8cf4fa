using System.Text.Json;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Util;

/// Forecast for one network in the main mediator's waterfall, with prices per thousand impressions (CPM). ShouldIgnore marks an unknown price, IsBackfill a
/// network that takes what all others leave.
public sealed record LineItem(string NetworkLineItemId, string NetworkName, double EstimatedCpm, double PaddingPercentage, bool ShouldIgnore, bool IsBackfill)
{
    /// Fixed price at which the mediator asks this network.
    public double MediatorCpm { get; init; }

    /// Whether the network bids in real time instead of having a fixed price.
    public bool IsAdvancedBidding { get; init; }

    public bool IsValidLineItem => NetworkLineItemId.Length > 0 && NetworkName.Length > 0;

    internal static LineItem Read(JsonElement told) => new(
        told.ReadText("networkLineItemId") ?? "",
        told.ReadText("networkName") ?? "",
        told.ReadNumber("estimatedCpm") ?? 0,
        told.ReadNumber("paddingPercentage") ?? 0,
        told.ReadFlag("shouldIgnore") == true,
        told.ReadFlag("isBackfill") == true)
    {
        MediatorCpm = told.ReadNumber("mediatorCpm") ?? 0,
        IsAdvancedBidding = told.ReadFlag("isAdvancedBidding") == true,
    };
}

/// Ad networks that the mediator asks, in this order, for an ad of one ad unit. Of duplicate line items, the first counts.
public sealed class Waterfall(IReadOnlyList<LineItem> lineItems)
{
    public LineItem? GetLineItem(string? networkLineItemId, string? networkName) =>
        lineItems.FirstOrDefault(item => item.NetworkLineItemId == networkLineItemId && item.NetworkName == networkName);

    /// Returns the first line item with a fixed price; null if there is none.
    public LineItem? GetTopLineItem() => GetLineItemBelow(double.PositiveInfinity);

    /// Returns the next line item with a lower fixed price; null if there is none.
    public LineItem? GetLineItemBelow(double mediatorCpm) => lineItems.FirstOrDefault(item => !item.IsAdvancedBidding && item.MediatorCpm < mediatorCpm);

    /// Parses the waterfalls by ad unit id. A single invalid entry makes the whole result empty.
    public static IReadOnlyDictionary<string, Waterfall> Parse(string? json)
    {
        Dictionary<string, Waterfall> waterfalls = [];
        foreach (var adUnit in JsonElementExtensions.Parse(json).Items())
        {
            List<LineItem>? items = adUnit.Find("lineItems") is { ValueKind: JsonValueKind.Array } told ? [.. told.Items().Select(LineItem.Read)] : null;
            if (adUnit.ReadText("adUnitId") is not { Length: > 0 } id || items?.TrueForAll(static item => item.IsValidLineItem) != true)
                return new Dictionary<string, Waterfall>();
            waterfalls[id] = new(items);
        }
        return waterfalls;
    }
}
