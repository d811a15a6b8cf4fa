using System.Globalization;
using Kinloft.Common;
using Kinloft.Common.SocialInvites;
using Verrow.Client;
using Verrow.Common.Constants;
using Verrow.Common.SeasonPass;
using Verrow.Common.SocialInvites;

namespace Hollyrest;

/// Server calls for invitation links, which reward players who bring friends into the game.
public static class InviteServices
{
    const string BaseRoute = "verrow-social-invites";

    public static Task<Response<GetSocialInvitesStatusResponse>> GetInviteStatus() => KinloftAPI.Get<GetSocialInvitesStatusResponse>(BaseRoute + "/status");

    public static Task<Response<ClaimSocialInviteRewardResponse>> ClaimInviteRewards(int index) =>
        KinloftAPI.Post<ClaimSocialInviteRewardResponse>(BaseRoute + "/claim", new ClaimSocialInviteRequest { RewardIndex = index });

    public static Task<Response<ClaimSocialInviteRewardResponse>> ClaimAllInviteRewards() =>
        KinloftAPI.Post<ClaimSocialInviteRewardResponse>(BaseRoute + "/claim/all", null);

    public static Task<Response<SocialInviteResponse>> GetInviteLink(string? context, string? rewardId, string? app) =>
        KinloftAPI.Post<SocialInviteResponse>(BaseRoute + "/v2/link", new VerrowSocialInviteLinkRequest
        {
            SocialApp = app, RewardContext = context, RewardId = rewardId,
        });

    /// Reports that the game was opened by an invitation link, with the parameters of that link.
    public static Task<Response<StringResponse>> StartInviteFlow(IReadOnlyDictionary<string, string> link) =>
        KinloftAPI.Post<StringResponse>(BaseRoute + "/start-invite-flow", new StartInviteFlowRequest
        {
            InviterUserId = int.TryParse(link.GetValueOrDefault("user"), CultureInfo.InvariantCulture, out int inviter) ? inviter : 0,
            Channel = link.GetValueOrDefault("channel", ""),
            RewardId = link.GetValueOrDefault(SocialInvitesExtraInfo.RewardId),
            LinkId = link.GetValueOrDefault("linkid"),
            RewardContext = link.GetValueOrDefault("invite"),
        });

    /// Who has invited the player, and to what.
    public static Task<Response<GetWelcomeStatusResponse>> GetWelcomeStatus() => KinloftAPI.Get<GetWelcomeStatusResponse>(BaseRoute + "/welcome/status");

    // ---- for developers ----

    public static Task<Response<GetSocialInvitesStatusResponse>> DebugResetProgress(int trackId) =>
        SendDebugAdjustment(new() { TrackIds = [trackId], ResetRewards = true, ResetPaidStatus = true });

    public static Task<Response<GetSocialInvitesStatusResponse>> DebugSetProgress(int trackId, int progress) =>
        SendDebugAdjustment(new() { TrackIds = [trackId], Progress = progress });

    static Task<Response<GetSocialInvitesStatusResponse>> SendDebugAdjustment(TrackProgressAdjustRequest request) =>
        KinloftAPI.Post<GetSocialInvitesStatusResponse>(BaseRoute + "/debug/set", request);
}
