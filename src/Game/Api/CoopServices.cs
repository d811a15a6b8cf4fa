using System.Globalization;
using Kinloft.Common;
using Verrow.Client;
using Verrow.Common.CoopEvent;

namespace Hollyrest;

/// Community events that friends play as a team.
public static partial class CoopServices
{
    public static Task<Response<CoopProgressDto>> FetchProgress() => KinloftAPI.Get<CoopProgressDto>("coop-event/status");
    public static Task<Response<CoopEventEndStatus>> GetEventEndStatus() => KinloftAPI.Get<CoopEventEndStatus>("coop-event/end-status");

    public static Task<Response<CoopTeamClaimResponse>> AddProgress(string teamId, int amount) =>
        KinloftAPI.Post<CoopTeamClaimResponse>("coop-event/add-progress", new CoopEventProgressRequest { TeamId = teamId, Amount = amount });

    public static Task<Response<CoopTeamClaimResponse>> ClaimTeamRewards(string teamId) =>
        KinloftAPI.Post<CoopTeamClaimResponse>("coop-event/claim", new CoopTeamClaimRequest { TeamId = teamId });

    public static Task<Response<CoopEventClaimResponse>> ClaimGrandPrize(int coopId) => KinloftAPI.Post<CoopEventClaimResponse>(
        "coop-event/claim-grand-prize", new CoopEventClaimRequest { Id = coopId.ToString(CultureInfo.InvariantCulture) });

    // ---- partners ----

    public static Task<Response<CoopInviteUsersResponse>> GetInviteUsers() => KinloftAPI.Get<CoopInviteUsersResponse>("coop-event/get-invite-users");

    /// Source and placement say from where in the game the invitation was sent.
    public static Task<Response<CoopInviteUsersResponse>> InviteFriend(int invitedUserId, int inviterUserId, bool fromDeeplink, string source, int placement) =>
        KinloftAPI.Post<CoopInviteUsersResponse>("coop-event/invite", new CoopEventInviteRequest
        {
            InvitedUserId = invitedUserId,
            InviterUserId = inviterUserId,
            IsExistingUserFromSocialInvite = fromDeeplink,
            Source = KinloftAPI.Query(("source", source), ("placement", placement)),
        });

    public static Task<Response<CoopProgressDto>> AcceptInvitation(int myId, int partnerId) =>
        KinloftAPI.Post<CoopProgressDto>("coop-event/answer-invite", Answer(myId, partnerId, CoopInviteReply.Accept));

    public static Task<Response> DeclineInvitation(int myId, int partnerId) =>
        KinloftAPI.Post("coop-event/answer-invite", Answer(myId, partnerId, CoopInviteReply.Decline));

    static CoopEventInviteRequest Answer(int myId, int partnerId, CoopInviteReply reply) =>
        new() { InvitedUserId = myId, InviterUserId = partnerId, InviteReply = reply };

    // ---- for developers ----

    public static Task<Response<CoopTeamDto>> DebugSetTeamProgress(string teamId, int amount, bool resetRewards, bool dropTeam) =>
        KinloftAPI.Post<CoopTeamDto>("coop-event/debug-set", new CoopEventProgressDebugRequest
        {
            Amount = amount, TeamId = teamId, ResetRewards = resetRewards, DropTeam = dropTeam,
        });

    public static Task<Response<CoopProgressDto>> DebugResetGrandPrize() => KinloftAPI.Post<CoopProgressDto>("coop-event/debug-reset-grand-prize", null);
    public static Task<Response<CoopProgressDto>> DebugInvite() => KinloftAPI.Post<CoopProgressDto>("coop-event/debug-partner", null);
    public static Task<Response<CoopProgressDto>> DebugDropAllInvites() => KinloftAPI.Post<CoopProgressDto>("coop-event/debug-drop-invites", null);
    public static Task<Response> DebugResetEventEndedFlag() => KinloftAPI.Post("coop-event/debug-reset-inventory-flag", null);
}
