using Hollyrest.Backend.Content;
using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;

namespace Hollyrest.Backend.Coop;

/// Debug routes for fairs.
static class FairTools
{
    public static void MapFairTools(this IEndpointRouteBuilder server)
    {
        server.Post<CoopEventProgressDebugRequest>("coop-event/debug-set", static (call, request) =>
        {
            var teams = Teams.Of(call);
            if (teams.Find(request.TeamId) is not { } team) return VerrowErrors.Coop.TeamDoesntExist;
            team = team with
            {
                PlayerTokens = Math.Clamp(request.Amount, 0, team.Missing + team.Tokens), PartnerTokens = 0,
                ClaimedLevels = request.ResetRewards ? 0 : team.ClaimedLevels
            };
            if (request.DropTeam) teams.Drop(team);
            else teams.Save(team);
            return Response.Success(teams.ToDto(team));
        });
        server.Post("coop-event/debug-reset-grand-prize", static call => Show(call, Teams.Of(call).HasPrize = false));
        server.Post("coop-event/debug-partner", static call =>
        {
            new Partners(call, Fair.Of(call.Now)).Join();
            return Response.Success(FairRoutes.GetStatus(call));
        });
        server.Post("coop-event/debug-drop-invites", static call =>
        {
            new Invitations(call, Fair.Of(call.Now)).Drop();
            return Response.Success(FairRoutes.GetStatus(call));
        });
        server.Post("coop-event/debug-reset-inventory-flag", static call => Show(call, Teams.Of(call).IsNotified = false));
    }

    static Response Show(Call call, bool _) => Response.Success(FairRoutes.GetStatus(call));
}
