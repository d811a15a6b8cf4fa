using Stage;

namespace Hollyrest.Backend.Economy;

/// What there is to own, and what the player owns of it.
static class InventoryRoutes
{
    public static void MapInventory(this IEndpointRouteBuilder server, Database data)
    {
        Holdings.Prepare(data);

        server.Get("commodities/manifest", static call => call.IfNew(Commodities.Manifest.Version, Commodities.Manifest));
        server.Get("inventory/me/inventory", static call => Response.Success(Holdings.Of(call).ToResponse()));
        server.Get("inventory/all-possible-inventory", static call => Response.Success(AllPossibleInventory.Of(Holdings.Of(call).ToResponse())));
        server.Post<CommodityCreditRequest>("inventory/adjust", Adjust);
    }

    /// Players spend what is theirs whenever they like. They are given something only for what the server saw them do, and in debug builds.
    static Response Adjust(Call call, CommodityCreditRequest request) =>
        request.Quantity == 0 ? Errors.Economy.QuantityMustBeNonZero
        : request.Quantity > 0 && !Product.IsDebugBuild ? Errors.Economy.TransactionRejectedByPolicy
        : Holdings.Of(call).Change(
            new((LedgerEntryType?)request.LedgerEntryType ?? LedgerEntryType.Unknown, request.ReferenceType, request.ReferenceId) { TransactionId = request.TransactionId },
            [Goods.Some(request.CommodityKey, request.Quantity)]);
}
