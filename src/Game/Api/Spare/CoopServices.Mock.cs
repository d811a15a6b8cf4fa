using Kinloft.Common;
using Verrow.Common.CoopEvent;

namespace Hollyrest;

// Mock responses without the event's server: an invited player joins at once.
public static partial class CoopServices
{
    const int Partner = 1_000_005, Places = 3;

    /// One partner, and room for others.
    public static async Task<Response<CoopProgressDto>> MockFetchProgress() =>
        await FormTeam(Partner) is { } team
            ? new CoopProgressDto { Id = "1002", Teams = [team, .. new CoopTeamDto[Places - 1]] }
            : Errors.General.EntityNotFound;

    public static async Task<Response<CoopTeamDto>> MockInviteFriend(int userId) =>
        await FormTeam(userId) is { } team ? team : Errors.General.EntityNotFound;

    /// Adds a team to the current event. Fails if the event has no free place.
    public static async Task<Response<CoopProgressDto>> MockAcceptInvitation(int userId)
    {
        if (Engine.Get<CoopManager>()?.Data?.ProgressDto is not { Teams: { } teams } progress || !teams.Contains(null!))
            return Response.Failure<CoopProgressDto>(null);
        if (await FormTeam(userId) is not { } team) return Errors.General.EntityNotFound;
        if (teams.IndexOf(null!) is >= 0 and var free) teams[free] = team;
        return progress;
    }

    /// Null when nobody has this number.
    static async Task<CoopTeamDto?> FormTeam(int userId) =>
        Engine.Get<UserManager>() is { } users && await users.FetchProfile(userId) is { } partner && GlobalData.UserData?.Profile is { } player
            ? new() { Id = $"1234_{partner.Name}", Members = [Join(player), Join(partner)] }
            : null;

    static CoopUserDto Join(ProfileData profile) => new() { Profile = profile.ToProfileDto(), Progress = new() };
}
