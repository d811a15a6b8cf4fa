using Stage;
using Verrow.Common.Infrastructure;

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
        server.Post("verrow-user/initialize/currency", GetBeginning);
    }

    /// It was the player's before he asked.
    static Response<InventoryTransactionResponse> GetBeginning(Call call) =>
        Holdings.Of(call).Find(Holdings.Beginning) is { } given ? given : VerrowErrors.User.AlreadyInitializedCurrency;

    /// Players spend what is theirs whenever they like. They are given something only for what the server saw them do, and in debug builds.
    static Response Adjust(Call call, CommodityCreditRequest request) =>
        request.Quantity == 0 ? Errors.Economy.QuantityMustBeNonZero
        : request.Quantity > 0 && !Product.IsDebugBuild ? Errors.Economy.TransactionRejectedByPolicy
        : Holdings.Of(call).Change(
            new((LedgerEntryType?)request.LedgerEntryType ?? LedgerEntryType.Unknown, request.ReferenceType, request.ReferenceId) { TransactionId = request.TransactionId },
            [Goods.Some(request.CommodityKey, request.Quantity)]);
}
