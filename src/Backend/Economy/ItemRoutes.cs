using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Plants;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;

namespace Hollyrest.Backend.Economy;

/// Routes for items: the number that the player owns, and purchases, which bring several pieces each.
static class ItemRoutes
{
    const int MaxItemsPerPurchase = 100;

    public static void MapItems(this IEndpointRouteBuilder server)
    {
        server.Get("verrow-inventory/v2/me",
            static call => Response.Success(new VerrowInventoryResponseV2 { OwnedItems = Owned(Holdings.Of(call).ToResponse()) }));
        server.Post<VerrowInventoryBuyRequest>("verrow-inventory/buy", Buy);
    }

    static Dictionary<int, long> Owned(InventoryResponse inventory) =>
        (from id in Items.All.Select(static item => item.Id)
         let stock = inventory.OwnedItems.GetValueOrDefault(Goods.Key(ConstTables.Items, id))
         where stock is not null
         select KeyValuePair.Create(id, stock.Count)).ToDictionary();

    static Response<InventoryTransactionResponse> Buy(Call call, VerrowInventoryBuyRequest request)
    {
        var holdings = Holdings.Of(call);
        if (holdings.Find(request.TransactionId) is { } made) return made;
        if (request.Ids is not { Length: > 0 and <= MaxItemsPerPurchase } ids) return Errors.General.ParameterValidationFailed;
        var wanted = ids.Select(Items.Find).OfType<Item>().ToList();
        if (wanted.Count < ids.Length) return VerrowErrors.Inventory.NotFound;
        int level = Progress.Of(call.Data, call.PlayerId, holdings).Level;
        if (wanted.Exists(item => item.IsKeepsake
            || Arrivals.MonthsUntilSale(item, call.Now) > 0
            || item.Level > level
            || item.IsUnlockedByGrowing && !new Plantings(call).HasGrown(Seed.Of(item)!.Id)))
            return Errors.Store.PrerequisitesNotMet;
        if (!call.IsCurrentPrice(wanted.Select(static item => item.Price))) return Errors.Economy.CostMismatch;

        int pieces = Math.Max(1, ConfigurationRoutes.Find(call, "decorations_per_buy", Prices.PiecesPerPurchase));
        return holdings.Change(
            new(VerrowLedgerEntryType.ItemPurchase, VerrowReferenceType.Store, string.Join(' ', ids), VerrowLedgerEntryType.ItemBuy)
            {
                TransactionId = request.TransactionId,
            },
            wanted.SelectMany(item =>
                new[] { Goods.Some(item.Price.CommodityKey, -item.Price.Quantity), Goods.Item(item.Id, pieces) }));
    }
}
