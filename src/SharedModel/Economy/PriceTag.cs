namespace Kinloft.Common;

public static class PriceTag
{
    /// Formats a price as canonical text, equal for equal totals. The game sends it with a purchase, and the server refuses the purchase if the price has
    /// changed since.
    public static string ToCanonicalPrice(this IEnumerable<LineItemAdjustmentDto> price)
    {
        var sums = price.GroupBy(static one => one.CommodityKey, static one => one.Quantity).OrderBy(static sum => sum.Key, StringComparer.Ordinal);
        return string.Join(',', sums.Select(static sum => $"{sum.Sum()}x{sum.Key}")) is { Length: > 0 } tag ? tag : "free";
    }
}
