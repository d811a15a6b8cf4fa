using Verrow.Common.CoopEvent;

namespace Hollyrest;

public static class CoopInviteUserDtoUtils
{
    /// Where the partner was found, for the analytics. What the server says goes first.
    public static PartnershipSources GetPartnershipSourceString(CoopInviteUserDto user) =>
        user.Source?.GetValueOrDefault("source") is { } source ? Enum.TryParse(source, out PartnershipSources known) ? known : PartnershipSources.unknown
        : user.Type switch
        {
            CoopTeamUserType.Friend => PartnershipSources.friends,
            CoopTeamUserType.ClubMember => PartnershipSources.club,
            CoopTeamUserType.Suggested => PartnershipSources.suggested,
            _ => PartnershipSources.unknown,
        };
}
