using System.Globalization;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;
using Verrow.Common.Nurture;
using Verrow.Common.Runtime.Nurture;

namespace Hollyrest.Backend.Plants;

/// Routes for boxes of seed packs, whose contents are drawn when a box is opened.
static class SeedBoxRoutes
{
    public static void MapSeedBoxes(this IEndpointRouteBuilder server)
    {
        const string Route = NurseryRoutes.Route;
        server.Get($"{Route}/inventory", static call => Response.Success(Owned(call, ConstTables.Nurture)));
        server.Get($"{Route}/seedpackbox/inventory", static call => Response.Success(Owned(call, ConstTables.SeedPackBox)));
        server.Get($"{Route}/seedpackbox/rarity-probabilities", GetChances);
        server.Post<OpenSeedPackBoxRequest>($"{Route}/seedpackbox/open", static (call, request) =>
            SeedBox.Find(request.SeedPackBoxId) is { } box
                ? Open(call, box, Goods.SeedPackBox(box, -1), request.TransactionId)
                : VerrowErrors.SeedPackBox.InvalidSeedPackBoxId);
        server.Get($"{Route}/seedpackbox/available", static call =>
            Response.Success(new GetAvailableSeedPackBoxesForExchangeResponse
            {
                SeedPackBoxes =
                [
                    .. SeedBox.ForExchange(new Plantings(call).HasFoundAll).Select(static box => new SeedPackBoxDto { Id = box.Id, Name = $"{box.Name}" }),
                ],
            }));
        server.Post<NurtureExchangeRequest>($"{Route}/exchange", Exchange);
    }

    static VerrowInventoryResponse Owned(Call call, int table)
    {
        var all = Holdings.Of(call).ToResponse();
        string prefix = Goods.Key(table, 0)[..^1];
        return new()
        {
            Inventory = new()
            {
                Version = all.Version,
                OwnedItems = all.OwnedItems.Where(one => one.Key.StartsWith(prefix, StringComparison.Ordinal)).ToDictionary(),
            },
        };
    }

    /// Returns the probabilities of rarities in a box. In boxes with a guaranteed new plant, they depend on what the player has found.
    static Response<GetSeedPackBoxRarityProbabilityResponse> GetChances(Call call) =>
        int.TryParse(call.Query("seedPackBoxId"), CultureInfo.InvariantCulture, out int id) && SeedBox.Find(id) is { } box
            ? new GetSeedPackBoxRarityProbabilityResponse { RarityProbabilities = new SeedDraw(box, new Plantings(call).Found).Chances }
            : VerrowErrors.SeedPackBox.InvalidSeedPackBoxId;

    static Response<OpenSeedPackBoxResponse> Open(Call call, SeedBox box, LineItemAdjustmentDto price, string? transaction = null)
    {
        var holdings = Holdings.Of(call);
        if (holdings.Find(transaction) is { } made) return ToResponse(FindPacks(made), made);
        var found = new SeedDraw(box, new Plantings(call).Found).Open(GameRandom.Shared);
        var change = holdings.Change(
            new(VerrowLedgerEntryType.ObtainSeedPack, VerrowReferenceType.Nursery, $"{box.Id}") { TransactionId = transaction },
            [price, .. found.Select(static seed => Goods.SeedPack(seed, 1))]);
        if (change.Error is { } error) return error;
        SeedRequests.Withdraw(call, found);
        return ToResponse(found, change.Data!);
    }

    static OpenSeedPackBoxResponse ToResponse(List<Seed> found, InventoryTransactionResponse change) =>
        new() { Nurtures = found.ConvertAll(ToDto), Inventory = change.ToInventoryResponse() };

    static List<Seed> FindPacks(InventoryTransactionResponse change) =>
        [.. from item in change.Adjustments!.Adjustments where item.Quantity > 0
            from seed in Seed.All where seed.PackKey == item.CommodityKey
            from pack in Enumerable.Repeat(seed, (int)item.Quantity) select pack];

    /// Exchanges seed packs of a grown plant for a box, which is opened at once.
    static Response<OpenSeedPackBoxResponse> Exchange(Call call, NurtureExchangeRequest request)
    {
        if (Seed.Find(request.NurtureId) is not { } seed) return VerrowErrors.NurtureCommodity.InvalidNurtureCommodityId;
        var nursery = new Plantings(call);
        if (SeedBox.ForExchange(nursery.HasFoundAll).FirstOrDefault(box => box.Id == request.SeedPackBoxId) is not { } box)
            return VerrowErrors.SeedPackBox.InvalidSeedPackBoxId;
        if (!nursery.HasGrown(seed.Id)) return VerrowErrors.NurtureCommodity.UnableToConsumeNurture;
        return Open(call, box, Goods.SeedPack(seed, -ConfigurationRoutes.Find(call, "trade_in_min_seeds", Prices.PacksForBox)), request.TransactionId);
    }

    static NurtureDto ToDto(Seed seed) => new()
    {
        Id = seed.Id, Name = $"{seed.Name}", Enabled = true, ItemId = seed.Item.Id,
        StageIds = [.. seed.Stages.Select(static stage => $"{stage.Id}")], RarityId = seed.Rarity.Id, CollectionId = seed.Region.Id,
    };
}
