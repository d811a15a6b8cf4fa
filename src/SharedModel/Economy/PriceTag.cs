namespace Kinloft.Common;

public static class PriceTag
{
    /// A price in one word, the same for the same sum. With a purchase the game says what the player has seen, and nobody pays another price.
    public static string ToPriceTag(this IEnumerable<LineItemAdjustmentDto> price)
    {
        var sums = price.GroupBy(static one => one.CommodityKey, static one => one.Quantity).OrderBy(static sum => sum.Key, StringComparer.Ordinal);
        return string.Join(',', sums.Select(static sum => $"{sum.Sum()}x{sum.Key}")) is { Length: > 0 } tag ? tag : "free";
    }
}
