using System.Globalization;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common.Enums;
using Verrow.Common.Clubs;
using Verrow.Common.Infrastructure;

namespace Hollyrest.Backend.Clubs;

/// Players look at clubs, join one, and leave it again.
static class ClubRoutes
{
    public const int MinLevel = 10;

    public static void MapClubs(this IEndpointRouteBuilder server)
    {
        Memberships.Prepare(server.Data);
        server.Get("verrow-clubs/status/{club}", GetStatus);
        server.Get("verrow-clubs/recommendation",
            static call => Response.Success(new VerrowClubRecommendationResponse
            {
                Clubs = [.. Memberships.Suggest(call).Select(club => Memberships.ToDto(call, club))],
            }));
        server.Get("verrow-clubs/inventory/{club}", GetLentItems);
        server.Get("verrow-clubs/mock-inventory", GetMockInventory);
        server.Post<VerrowClubJoinRequest>("verrow-clubs/request-join", Join);
        server.Post<VerrowClubLeaveRequest>("verrow-clubs/request-leave", Leave);
    }

    static Response<VerrowClubDto> GetStatus(Call call) => Club.Find(call.Segment("club")) is { } club
        ? Memberships.ToDto(call, club)
        : VerrowErrors.Clubs.ClubNotFound;

    static Response<VerrowClubInventoryResponse> GetLentItems(Call call)
    {
        if (Memberships.Of(call, call.PlayerId)?.Id != call.Segment("club")) return Errors.Clubs.NotAClubMember;
        return new VerrowClubInventoryResponse { Inventories = Lending.ItemsOf(call, [.. Memberships.Others(call, call.PlayerId)]) };
    }

    /// Invented inventories for testing how the game shows a club. The query says how many neighbours lend how many items.
    static Response<VerrowClubInventoryResponse> GetMockInventory(Call call) => new VerrowClubInventoryResponse
    {
        Inventories = Neighbour.All.Take(Count(call, "users")).ToDictionary(
            static neighbour => neighbour.Id, _ => (List<int>?)[.. Items.All.Take(Count(call, "items")).Select(static item => item.Id)]),
    };

    static int Count(Call call, string name) => int.TryParse(call.Query(name), CultureInfo.InvariantCulture, out int count) ? count : 0;

    static Response<VerrowClubRequestDto> Join(Call call, VerrowClubJoinRequest request)
    {
        if (Club.Find(request.ClubId) is not { } club) return VerrowErrors.Clubs.ClubNotFound;
        if (Memberships.Of(call, call.PlayerId) is { } own) return own == club ? Errors.Clubs.UserIsClubMember : Errors.Clubs.UserIsAClubMember;
        if (Memberships.IsFull(call, club)) return Errors.Clubs.ClubIsFull;
        Memberships.Join(call, club);
        return new VerrowClubRequestDto
        {
            Club = Memberships.ToDto(call, club),
            Sender = call.PlayerId,
            Status = ClubRequestStatuses.Approved,
            Date = call.Now,
        };
    }

    static Response<VerrowClubLeaveResponse> Leave(Call call, VerrowClubLeaveRequest request)
    {
        if (Memberships.Of(call, call.PlayerId) is not { } own) return Errors.Clubs.UserNotInAnyClub;
        if (own.Id != request.ClubId) return Errors.Clubs.NotAClubMember;
        Memberships.Leave(call);
        return new VerrowClubLeaveResponse { ClubId = own.Id, Success = true };
    }
}
