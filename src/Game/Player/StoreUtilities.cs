using System.Globalization;
using Kinloft.Common;
using Tollmere.Transactions;
using Verrow.Common.Dtos;

namespace Hollyrest;

/// Between the game's line items and the server's adjustments.
public static class StoreUtilities
{
    public static LineItem ToLineItem(LineItemAdjustmentDto adjustment) =>
        adjustment.CommodityKey?.Contains('_') == true ? Split(adjustment.CommodityKey, adjustment.Quantity) : default;
    public static LineItem ToLineItem(UserDecorationDto decoration) => Split(decoration.Key ?? "", decoration.Quantity);

    /// What the player gets, without what is paid.
    public static List<LineItem> ToLineItems(IEnumerable<LineItemAdjustmentDto>? adjustments) =>
        [.. (adjustments ?? []).Where(static one => one.Quantity > 0).Select(ToLineItem)];

    public static LineItemAdjustmentDto ToDto(LineItem item) => new() { CommodityKey = item.Key, Quantity = item.c };
    public static List<LineItemAdjustmentDto> ToDtos(List<LineItem> items) => items.ConvertAll(ToDto);

    /// Table and id come first, whatever else the key says.
    static LineItem Split(string key, long count) =>
        key.Split('_') is [var table, var id, ..] ? new(Number(table), Number(id), count) : throw new FormatException($"\"{key}\" names no commodity.");

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    // ---- since when and until when a purchase counts towards the listing's limit; 0 without one that is reset ----

    public static long StartTime(StoreListingSkuDto listing) => listing.PurchaseLimitReset is null ? 0 : Time.ToLong(Loop.UtcNow.Date);
    public static long EndTime(StoreListingSkuDto listing) => listing.PurchaseLimitReset is { } period ? Time.ToLong(Loop.UtcNow.Date + period) : 0;
}
