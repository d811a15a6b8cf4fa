namespace Kinloft.Common;

public static class PriceTag
{
    /// A price in one word. With a purchase the game says what the player has seen, and nobody pays another price.
    public static string ToPriceTag(this IEnumerable<LineItemAdjustmentDto> price) => string.Join(',', price.Select(static one => $"{one.Quantity}x{one.CommodityKey}")) is { Length: > 0 } tag ? tag : "free";
}
