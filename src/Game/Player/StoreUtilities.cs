using System.Globalization;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.Dtos;

namespace Hollyrest;

/// Converts between the game's line items and the server's adjustments.
public static class StoreUtilities
{
    public static LineItem ToLineItem(LineItemAdjustmentDto adjustment) =>
        adjustment.CommodityKey?.Contains('_') == true ? Split(adjustment.CommodityKey, adjustment.Quantity) : default;
    public static LineItem ToLineItem(UserDecorationDto decoration) => Split(decoration.Key ?? "", decoration.Quantity);

    /// Returns what the player receives, without the costs.
    public static List<LineItem> ToLineItems(IEnumerable<LineItemAdjustmentDto>? adjustments) =>
        [.. (adjustments ?? []).Where(static one => one.Quantity > 0).Select(ToLineItem)];

    public static LineItemAdjustmentDto ToDto(LineItem item) => new() { CommodityKey = item.Key, Quantity = item.c };
    public static List<LineItemAdjustmentDto> ToDtos(List<LineItem> items) => items.ConvertAll(ToDto);

    /// Parses a commodity key that begins with the table and the id. Further parts are ignored.
    static LineItem Split(string key, long count) =>
        key.Split('_') is [var table, var id, ..] ? new(Number(table), Number(id), count) : throw new FormatException($"\"{key}\" names no commodity.");

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    // ---- period in which purchases count towards the listing's limit, in unix seconds; 0 if the limit is never reset ----

    public static long StartTime(StoreListingSkuDto listing) => listing.PurchaseLimitReset is null ? 0 : Time.ToLong(Loop.UtcNow.Date);
    public static long EndTime(StoreListingSkuDto listing) => listing.PurchaseLimitReset is { } period ? Time.ToLong(Loop.UtcNow.Date + period) : 0;
}
