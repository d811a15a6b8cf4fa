using System.Globalization;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Neighbours;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.OneTreePlanted;

namespace Hollyrest.Backend.Trees;

/// Routes for planting the trees that players win, in a wood that they share with the neighbours.
static class TreeRoutes
{
    const string Route = "one-tree-planted";

    const string Report = "tell how a tree is doing";

    static readonly TimeSpan reportDelay = TimeSpan.FromDays(3);

    public static void MapTrees(this IEndpointRouteBuilder server)
    {
        Wood.Prepare(server.Data);
        server.Scheduler.Add(Report, static (call, action) =>
            Mailbox.Of(call).Put(new(MessageTypes.EngagementMessage, $"tree {action.About}", call.Now, [])
            {
                Template = Letter.TreePlanted.Id,
                Details = $"{new Wood(call).RegionOf(action.About)}",
            }));
        server.Get($"{Route}/status/user/{{id}}", GetStatus);
        server.Post<OneTreePlantedClaimRequest>($"{Route}/claim", Plant);
    }

    static Response<OneTreePlantedStatusResponse> GetStatus(Call call) =>
        int.TryParse(call.Segment("id"), CultureInfo.InvariantCulture, out int id) ? new Wood(call).StatusOf(id) : Errors.General.EntityNotFound;

    static Response<OneTreePlantedStatusResponse> Plant(Call call, OneTreePlantedClaimRequest request)
    {
        if (!Enum.IsDefined(request.Location)) return Errors.General.ParameterValidationFailed;
        var taken = Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.OneTreePlantedClaim, VerrowReferenceType.OneTreePlantedClaim, $"{request.Location}"),
            [Goods.Currency(ConstCurrency.OTP, -1)]);
        if (taken.Error is { } error) return error;
        var wood = new Wood(call);
        int[] company = [.. wood.LatestNeighbours];
        NeighbourScheduler.Plan(call, Report, company[0], reportDelay, wood.Plant(request.Location));
        return wood.StatusOf([call.PlayerId, .. company]);
    }
}
