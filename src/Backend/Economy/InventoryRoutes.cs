using Stage;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;

namespace Hollyrest.Backend.Economy;

/// Routes for the list of all commodities, and for the player's inventory.
static class InventoryRoutes
{
    public static void MapInventory(this IEndpointRouteBuilder server)
    {
        Holdings.Prepare(server.Data);

        server.Get("commodities/manifest", static call => call.RespondIfChanged(Commodities.Manifest.Version, Commodities.Manifest));
        server.Get("inventory/me/inventory", static call => Response.Success(Holdings.Of(call).ToResponse()));
        server.Get("verrow-inventory/me", static call => Response.Success(new VerrowInventoryResponse { Inventory = Holdings.Of(call).ToResponse() }));
        server.Get("inventory/all-possible-inventory", static call => Response.Success(AllPossibleInventory.Of(Holdings.Of(call).ToResponse())));
        server.Post<CommodityCreditRequest>("inventory/adjust", Adjust);
        server.Post("verrow-user/initialize/currency", GetStartingBalance);
        if (Product.IsDebugBuild) server.Post<VerrowInventoryAdjustRequest>("verrow-inventory/adjust", static (call, request) => Adjust(call, request));
    }

    static Response<InventoryTransactionResponse> GetStartingBalance(Call call) =>
        Holdings.Of(call).GetStartingBalance() is { } given ? given : VerrowErrors.User.AlreadyInitializedCurrency;

    /// Debug route that adds or removes any commodity.
    static Response<VerrowInventoryResponse> Adjust(Call call, VerrowInventoryAdjustRequest request) =>
        request.Adjustments is not { Count: > 0 } changes || changes.Exists(static change => change.Quantity == 0) ? Errors.Economy.QuantityMustBeNonZero
        : Holdings.Of(call).Change(new(LedgerEntryType.DebugMenu), changes) is var change && change.Data is { } given ? given.ToInventoryResponse()
        : change.Error!;

    /// Players can spend what they own at any time. The game can only add something in debug builds, as rewards are granted by the routes that they belong to.
    static Response Adjust(Call call, CommodityCreditRequest request) =>
        request.Quantity == 0 ? Errors.Economy.QuantityMustBeNonZero
        : request.Quantity > 0 && !Product.IsDebugBuild ? Errors.Economy.TransactionRejectedByPolicy
        : Holdings.Of(call).Change(
            new((LedgerEntryType?)request.LedgerEntryType ?? LedgerEntryType.Unknown, request.ReferenceType, request.ReferenceId)
            {
                TransactionId = request.TransactionId,
            },
            [Goods.Some(request.CommodityKey, request.Quantity)]);
}
