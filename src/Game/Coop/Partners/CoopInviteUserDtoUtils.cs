using Verrow.Common.CoopEvent;

namespace Hollyrest;

public static class CoopInviteUserDtoUtils
{
    /// Source of the partnership, for analytics. The source that the server names takes precedence over the kind of user.
    public static PartnershipSources GetPartnershipSourceString(CoopInviteUserDto user)
    {
        if (user.Source?.GetValueOrDefault("source") is { } source) return Enum.TryParse(source, out PartnershipSources known) ? known : PartnershipSources.unknown;
        if (!Enum.IsDefined(user.Type)) Log.LogError("Can't parse CoopTeamUserType enum to PartnershipSources.");
        return user.Type switch
        {
            CoopTeamUserType.Friend => PartnershipSources.friends,
            CoopTeamUserType.ClubMember => PartnershipSources.club,
            CoopTeamUserType.Suggested => PartnershipSources.suggested,
            _ => PartnershipSources.unknown,
        };
    }
}
