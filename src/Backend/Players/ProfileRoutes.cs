using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Levels;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.User;

namespace Hollyrest.Backend.Players;

/// Players as others see them, and for each his own game in one piece.
static class ProfileRoutes
{
    const int MostAtOnce = 100;

    public static void MapProfiles(this IEndpointRouteBuilder server)
    {
        server.Get("verrow-user/sync", Sync);
        server.Post<GetProfilesRequest>("verrow-user/get-profiles", GetProfiles);
    }

    /// What there is no feature for yet is missing.
    static Response<SyncUserResponse> Sync(Call call) => new SyncUserResponse
    {
        Inventory = Holdings.Of(call).ToResponse(),
        Profiles = Profiles(call, [call.PlayerId]),
        EntryIds = new GetEntryIdsResponse { Ids = [] },
    };

    static Response<GetProfilesResponse> GetProfiles(Call call, GetProfilesRequest request) =>
        request.Ids is { Count: <= MostAtOnce } ids ? Profiles(call, ids) : Errors.General.ParameterValidationFailed;

    /// Of those who exist.
    static GetProfilesResponse Profiles(Call call, IEnumerable<int> ids) => new()
    {
        Users = [.. ids.Distinct().Select(id => Player.Find(call.Data, id)).OfType<Player>().Select(player => new ProfileDto
        {
            Id = player.Id, Name = player.Name, DisplayName = player.DisplayName, Created = player.Created,
            XpStatus = Progress.Of(call.Data, player.Id, Holdings.Of(call, player.Id)),
        })],
    };
}
