using Verrow.Common.Inventory;

namespace Hollyrest.Backend.Economy;

static class PurchaseExtensions
{
    /// Whether the price is still the one that the game has shown to the player.
    public static bool IsCurrentPrice(this Call call, IEnumerable<LineItemAdjustmentDto> price) =>
        call.Query("price") is not { } seen || seen == price.ToCanonicalPrice();

    /// Converts a transaction to the game's own type of message.
    public static VerrowInventoryResponse ToInventoryResponse(this InventoryTransactionResponse change) => new()
    {
        Inventory = change.Inventory,
        Adjustments = change.Adjustments,
        ExtraData = change.ExtraData,
    };
}
