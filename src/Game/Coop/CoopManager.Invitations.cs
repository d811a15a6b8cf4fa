using Kinloft.Common;
using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;

namespace Hollyrest;

// Invitations between partners: sends, receives, accepts and declines them.
public partial class CoopManager
{
    /// Received invitations that have not been shown yet, as a stack: the latest is shown first.
    readonly List<CoopInviteReceivedPopup.Data> pushInvites = [];

    /// Ids of the players whose invitations to this event were queued in this session, so that CheckWaitingInvites doesn't queue them again.
    readonly HashSet<int> queuedInviters = [];

    public static bool DeeplinkEnabled => GameConstants.Configs.Coop.DeeplinkEnabled;

    /// The possible partners; null if the request failed.
    public async Task<List<CoopInviteUserDto>?> FetchInviteUserList()
    {
        var answer = await CoopServices.GetInviteUsers();
        if (answer.IsSuccess) return answer.Data?.Users ?? [];
        if (RetriedRequests.IsFinalResponse(answer)) HandleError(answer.Error);
        return null;
    }

    /// Returns the error, or null if the server has the invitation, perhaps from an earlier request whose response was lost.
    public async Task<Error?> InviteFriend(int invitedUserId, int inviterUserId, string source, int placement)
    {
        if (!IsVisible) return null;
        var answer = await CoopServices.InviteFriend(invitedUserId, inviterUserId, fromDeeplink: false, source, placement);
        if (answer.IsSuccess || answer.Error?.Code == VerrowErrors.Coop.InviteAlreadyExists.Code) return null;
        Log.LogError($"CoopServices.InviteFriend: {answer.Error}");
        return answer.Error;
    }

    /// Returns whether the two players are partners afterwards.
    public async Task<bool> AcceptInvitation(int partnerId)
    {
        if (!IsVisible) return false;
        if (coopData.HasPartner(partnerId)) return true;
        var answer = await changes.While(CoopServices.AcceptInvitation(GlobalData.UserId, partnerId));
        if (!this.Exists()) return false;
        if (answer.IsSuccess)
        {
            SetCoopData(answer.Data);
            RaiseStateUpdated();
            return true;
        }
        HandleError(answer.Error);
        // The response may have been lost after the server had accepted.
        await FetchProgress();
        return this.Exists() && coopData.HasPartner(partnerId);
    }

    public async Task DeclineInvitation(int userId)
    {
        if (!IsVisible || coopData.HasPartner(userId)) return;
        var answer = await CoopServices.DeclineInvitation(GlobalData.UserId, userId);
        if (!answer.IsSuccess) ErrorUtils.HandleError(answer.Error);
    }

    /// Queues the invitations that arrived while the game was closed or offline. They are shown once the player has the event's minimum level.
    public async Task CheckWaitingInvites()
    {
        if (Data is not { IsEnded: false }) return;
        await this.Ask(CoopServices.GetInviteUsers, answer =>
        {
            if (!answer.IsSuccess) HandleError(answer.Error);
            pushInvites.AddRange((answer.Data?.Users ?? [])
                .Where(static user => user is { Type: CoopTeamUserType.Pending, Status: CoopTeamUserStatus.Pending, Profile.Id: not 0 })
                .Where(user => queuedInviters.Add(user.Profile!.Id))
                .Select(static user => new CoopInviteReceivedPopup.Data(user.Profile!.Id, user.Source ?? [])));
            CheckNewInvitations();
        });
    }

    // ---- invitation popups, one at a time ----

    public void AddPushInvite(CoopInviteReceivedPopup.Data invitation)
    {
        pushInvites.Add(invitation);
        queuedInviters.Add(invitation.PartnerId);
        EventManager.Invoke(GameEvent.OnCoopNewInvitationReceived);
    }

    public void CheckNewInvitations()
    {
        if (IsVisible && CanvasManager.IsOnFeed && CanvasManager.Instance?.IsTopPopup<CoopInviteReceivedPopup>() == false) CheckPushInvites();
    }

    /// Opens the latest invitation that can still be accepted.
    public async void CheckPushInvites()
    {
        if (!IsEventLive || coopData.TeamsAreFull) return;
        pushInvites.RemoveAll(one => coopData.HasPartner(one.PartnerId));
        if (pushInvites.PopLast() is { } latest) await OpenCoopInviteReceivedPopup(latest);
    }

    internal async Task OpenCoopInviteReceivedPopup(CoopInviteReceivedPopup.Data invitation)
    {
        // The popup reads the sender's name and picture from the cached profile.
        if (Engine.Get<UserManager>() is { } users) await users.FetchProfile(invitation.PartnerId);
        if (this.Exists()) CanvasManager.Instance?.QueuePopup<CoopInviteReceivedPopup>(invitation,
            isStillDue: () => IsEventLive && !coopData.TeamsAreFull && !coopData.HasPartner(invitation.PartnerId));
    }

    public void RemoveDuplicatedPushInvites(CoopInviteReceivedPopup.Data? shown) => pushInvites.RemoveAll(one => ReferenceEquals(one, shown));

    void Handle(CoopInviteRequestEvent asked) => AddPushInvite(new(asked.SenderUserId, asked.Source ?? []));

    async void Handle(CoopInviteAcceptEvent accepted)
    {
        await FetchProgress();
        EventManager.Invoke(UIEvent.OnCoopInvitationAccepted);
    }

    /// Handles a link that invites the player into its sender's team.
    public void HandleInvitationLink(string? user)
    {
        if (!int.TryParse(user, out int inviter)) Log.LogError("Cant parse deep link for Coop Manager. No user id found in link");
        else if (inviter == GlobalData.UserId) Log.LogError("Cant parse deep link for Coop Manager. Trying to add yourself as partner");
        else
        {
            const PartnershipSources Source = PartnershipSources.invite_existing_user;
            _ = this.Ask(() => CoopServices.InviteFriend(GlobalData.UserId, inviter, fromDeeplink: true, $"{Source}", placement: -1), answer =>
            {
                if (answer.IsSuccess) AddPushInvite(new(inviter, new() { ["source"] = $"{Source}", ["placement"] = "-1" }));
                else Log.LogError($"CoopServices.InviteFriend: {answer.Error}");
                if (GetRefusalMessage(answer.Error) is { } reason) CanvasManager.Instance?.Message(reason);
            });
        }
    }

    /// Message that says why the player can't join yet or at all; null if nothing prevents it.
    static string? GetRefusalMessage(Error? refusal) =>
        refusal is null ? GlobalData.Level < MinLevel ? string.Format(StringConstants.Coop.LinkLevelTooLow, MinLevel) : null
        : refusal.Code == VerrowErrors.Coop.TeamAlreadyExists.Code ? StringConstants.Coop.AlreadyOnTeam
        : refusal.Code == VerrowErrors.Coop.NoAvailableTrack.Code ? StringConstants.Coop.AllTeamsFull
        : StringConstants.Coop.TeamUnavailable;
}
