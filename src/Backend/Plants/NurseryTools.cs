using System.Globalization;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Gardens;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;
using Verrow.Common.Nurture;

namespace Hollyrest.Backend.Plants;

/// Debug routes of the nursery.
static class NurseryTools
{
    public static void MapNurseryTools(this IEndpointRouteBuilder server)
    {
        const string Route = $"{NurseryRoutes.Route}/debug";
        server.Post<NurtureResetRequest>($"{Route}/reset", static (call, request) =>
        {
            new Plantings(call).Forget(request.NurtureIds ?? []);
            return NurseryRoutes.Status(call);
        });
        server.Post<NurtureCollectionResetRequest>($"{Route}/collection/reset", static (call, request) =>
        {
            var (nursery, regions) = (new Plantings(call), Region.All.Where(region => request.NurtureCollectionIds?.Contains(region.Id) == true).ToList());
            regions.ForEach(nursery.ResetPrize);
            return Response.Success(new ResetNurtureCollectionProgressResponse { NurtureCollections = regions.ConvertAll(nursery.ProgressOf) });
        });
        server.Put<AutoCompleteNurtureCollectionRequest>($"{Route}/collection/auto-complete", Complete);
        server.Post<CreditSeedPackBoxRequest>($"{Route}/seedpackbox/credit", static (call, request) =>
            SeedBox.Find(request.SeedPackBoxId) is { } box
                ? Give(call, Goods.SeedPackBox(box, request.Quantity))
                : VerrowErrors.SeedPackBox.InvalidSeedPackBoxId);
        server.Post<CreditNurtureRequest>($"{Route}/credit", static (call, request) =>
            Seed.Find(request.NurtureId) is { } seed ? Give(call, Goods.SeedPack(seed, request.Quantity)) : VerrowErrors.Nurture.InvalidNurtureId);
        server.Post($"{Route}/sprout/set/{{id:int}}",
            static call => Response.Success(new Plantings(call).OfferSprout(int.Parse(call.Segment("id"), CultureInfo.InvariantCulture))));
    }

    static Response<VerrowInventoryResponse> Give(Call call, LineItemAdjustmentDto some) =>
        Holdings.Of(call).Change(new(LedgerEntryType.DebugMenu), [some]) is { Data: { } given }
            ? given.ToInventoryResponse()
            : Errors.Economy.InsufficientFunds;

    /// Completes all plants of a region.
    static Response<NurtureStatusResponse> Complete(Call call, AutoCompleteNurtureCollectionRequest request)
    {
        var nursery = new Plantings(call);
        foreach (var seed in Region.All.Where(region => region.Id == request.NurtureCollectionId).SelectMany(static region => region.Seeds)
            .Where(seed => !nursery.HasGrown(seed.Id)))
            nursery.Keep(nursery.Add(seed) with { Stage = Growth.Bloom, Completed = call.Now });
        return NurseryRoutes.Status(call);
    }
}
