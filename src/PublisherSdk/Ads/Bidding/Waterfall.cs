using System.Text.Json;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Util;

/// What a network pays at the mediator, per thousand impressions. What is to be ignored can't be told; what is backfill takes whatever is left.
public sealed record LineItem(string NetworkLineItemId, string NetworkName, double EstimatedCpm, double PaddingPercentage, bool ShouldIgnore, bool IsBackfill)
{
    /// At which price the mediator asks it.
    public double MediatorCpm { get; init; }

    /// It says itself what it pays, each time.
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

/// Whom the mediator asks for an ad of one unit. Of those that are named twice, the first counts.
public sealed class Waterfall(IReadOnlyList<LineItem> lineItems)
{
    public LineItem? GetLineItem(string? networkLineItemId, string? networkName) =>
        lineItems.FirstOrDefault(item => item.NetworkLineItemId == networkLineItemId && item.NetworkName == networkName);

    /// The first that is asked at a price of its own; null when there is none.
    public LineItem? GetTopLineItem() => GetLineItemBelow(double.PositiveInfinity);

    /// The next that is asked for less.
    public LineItem? GetLineItemBelow(double mediatorCpm) => lineItems.FirstOrDefault(item => !item.IsAdvancedBidding && item.MediatorCpm < mediatorCpm);

    /// By ad unit. There are none when one of them can't be right.
    public static IReadOnlyDictionary<string, Waterfall> Parse(string? json)
    {
        Dictionary<string, Waterfall> waterfalls = [];
        foreach (var adUnit in RemoteValues.Parse(json).Items())
        {
            List<LineItem>? items = adUnit.Find("lineItems") is { ValueKind: JsonValueKind.Array } told ? [.. told.Items().Select(LineItem.Read)] : null;
            if (adUnit.ReadText("adUnitId") is not { Length: > 0 } id || items?.TrueForAll(static item => item.IsValidLineItem) != true)
                return new Dictionary<string, Waterfall>();
            waterfalls[id] = new(items);
        }
        return waterfalls;
    }
}
