using Verrow.Common.Inventory;

namespace Hollyrest.Backend.Economy;

static class Deals
{
    /// Nobody pays another price than the one that the game has shown.
    public static bool Agrees(this Call call, IEnumerable<LineItemAdjustmentDto> price) => call.Query("price") is not { } seen || seen == price.ToPriceTag();

    /// As the game's own messages carry it.
    public static VerrowInventoryResponse ToAnswer(this InventoryTransactionResponse change) => new()
    {
        Inventory = change.Inventory,
        Adjustments = change.Adjustments,
        ExtraData = change.ExtraData,
    };
}
