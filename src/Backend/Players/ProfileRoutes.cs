using System.Globalization;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Store;
using Hollyrest.Backend.Telephone;
using Hollyrest.Backend.Trees;
using Verrow.Common.Constants;
using Verrow.Common.Dtos;
using Verrow.Common.Infrastructure;
using Verrow.Common.User;

namespace Hollyrest.Backend.Players;

/// Routes for the public profiles of players, and for syncing a player's own data.
static class ProfileRoutes
{
    const int MaxPageSize = 100;

    public static void MapProfiles(this IEndpointRouteBuilder server)
    {
        server.Data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Reports (
                Reporter INTEGER NOT NULL REFERENCES Players, Player INTEGER NOT NULL REFERENCES Players,
                Picture INTEGER NOT NULL, Name INTEGER NOT NULL, Time TEXT NOT NULL)
            """);
        server.Data.AdmitNeighbours("Reports", "Player");

        server.Get("verrow-user/sync", Sync);
        server.Post<GetProfilesRequest>("verrow-user/get-profiles", GetProfiles);
        server.Put<UpdateProfileRequest>("verrow-user/me", Update);
        server.Post<ReportUserRequest>("verrow-user/report", Report);

        server.Get("verrow-user/purchase-history", GetPurchases);
    }

    /// Inventory includes garden items, titles, seed packs and boxes. The response's separate fields for them stay empty.
    static Response<SyncUserResponse> Sync(Call call) => new SyncUserResponse
    {
        Inventory = Holdings.Of(call).ToResponse(),
        Profiles = Profiles(call, [call.PlayerId]),
        EntryIds = EntryRoutes.IdsOf(Entries.Of(call).By(call.PlayerId)),
    };

    static Response<GetProfilesResponse> GetProfiles(Call call, GetProfilesRequest request) =>
        request.Ids is { Count: <= MaxPageSize } ids ? Profiles(call, ids) : Errors.General.ParameterValidationFailed;

    /// Purchase history: lists only season passes, because nothing is sold for real money.
    static Response<GetPurchaseHistoryResponse> GetPurchases(Call call)
    {
        if (!int.TryParse(call.Query("limit"), CultureInfo.InvariantCulture, out int limit)) limit = MaxPageSize;
        return new GetPurchaseHistoryResponse { PurchaseTansactions = new Purchases(call.Data, call.PlayerId, call.Now).ListPasses(limit) };
    }

    /// Profiles of the given players. Unknown ids are skipped.
    static GetProfilesResponse Profiles(Call call, IEnumerable<int> ids) => new()
    {
        Users = [.. ids.Distinct().Select(id => Find(call, id)).OfType<ProfileDto>()],
    };

    public static ProfileDto? Find(Call call, int player)
    {
        var profile = Neighbour.Find(player)?.ToDto(call) ?? (Player.Find(call.Data, player) is { } found ? ToDto(call, found) : null);
        profile?.NumOTP = new Wood(call).CountOf(player);
        return profile;
    }

    static ProfileDto ToDto(Call call, Player player) => new()
    {
        Id = player.Id, Name = player.Name, DisplayName = player.DisplayName, Created = player.Created,
        XpStatus = Progress.Of(call.Data, player.Id, Holdings.Of(call, player.Id)),
        StarScore = StarsOf(call, player.Id), NumEntries = Entries.Of(call).By(player.Id).Count, NumVotingRounds = new VotingRounds(call, player.Id).Count,
        SelectedTitleId = TitleRoutes.GetChosenTitle(call, player.Id), LastBorrowedOn = Lending.FindLastLoanTime(call, player.Id),
        // An empty id means no club. Null would be left out of the message, and the game would keep its old value.
        ClubId = Memberships.Of(call, player.Id)?.Id ?? "",
        UserPicture = PictureRoutes.Of(call, player.Id),
        // Privacy: only the player himself gets his phone number.
        PhoneNumber = player.Id == call.PlayerId ? PhoneNumbers.Of(call) : null,
    };

    /// Average score of the player's judged gardens, or the default before the first verdict.
    static double StarsOf(Call call, int player) => ResultLetters.WithKnownResult(call, Entries.Of(call).By(player))
        .Select(static entry => (double)entry.Score)
        .DefaultIfEmpty(ConstUser.DefaultUserRating)
        .Average();

    /// Updates the display name and the title. Other fields of the profile are ignored.
    static Response<UpdateProfileResponse> Update(Call call, UpdateProfileRequest request)
    {
        if (request.Profile is not { } profile) return VerrowErrors.User.InvalidUpdate;
        if (!Names.IsValid(profile.DisplayName, call.Player.DisplayName)) return VerrowErrors.User.InvalidName;
        if (!TitleRoutes.Choose(call, profile.SelectedTitleId)) return VerrowErrors.User.InvalidUpdate;
        call.Data.Run($"UPDATE Players SET DisplayName = {profile.DisplayName} WHERE Id = {call.PlayerId}");
        return new UpdateProfileResponse { Profile = Find(call, call.PlayerId) };
    }

    static Response<ReportUserResponse> Report(Call call, ReportUserRequest request)
    {
        if (request.ReportUserId == call.PlayerId || Find(call, request.ReportUserId) is null) return VerrowErrors.User.NotFound;
        call.Data.Run(
            $"""
            INSERT INTO Reports (Reporter, Player, Picture, Name, Time)
            VALUES ({call.PlayerId}, {request.ReportUserId}, {request.ReportPhoto}, {request.ReportName}, {call.Now})
            """);
        return new ReportUserResponse();
    }
}
