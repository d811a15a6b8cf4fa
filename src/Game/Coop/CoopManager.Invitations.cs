using Kinloft.Common;
using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;

namespace Hollyrest;

// Finding partners, and answering those who want to be one.
public partial class CoopManager
{
    /// Received, and not yet shown. The latest is shown first.
    readonly List<CoopInviteReceivedPopup.Data> pushInvites = [];

    /// Those of this event who have been or will be shown since the game began.
    readonly HashSet<int> known = [];

    public static bool DeeplinkEnabled => GameConstants.Configs.Coop.DeeplinkEnabled;

    /// Null when there was no answer.
    public async Task<List<CoopInviteUserDto>?> FetchInviteUserList()
    {
        var answer = await CoopServices.GetInviteUsers();
        if (answer.IsSuccess) return answer.Data?.Users ?? [];
        if (Questions.IsAnswer(answer)) HandleError(answer.Error);
        return null;
    }

    /// Null when it arrived, perhaps with an earlier call whose answer was lost.
    public async Task<Error?> InviteFriend(int invitedUserId, int inviterUserId, string source, int placement)
    {
        if (!IsVisible) return null;
        var answer = await CoopServices.InviteFriend(invitedUserId, inviterUserId, fromDeeplink: false, source, placement);
        if (answer.IsSuccess || answer.Error?.Code == VerrowErrors.Coop.InviteAlreadyExists.Code) return null;
        Log.LogError($"CoopServices.InviteFriend: {answer.Error}");
        return answer.Error;
    }

    /// Whether they are partners now.
    public async Task<bool> AcceptInvitation(int partnerId)
    {
        if (!IsVisible) return false;
        if (coopData.HasPartner(partnerId)) return true;
        var answer = await changes.While(CoopServices.AcceptInvitation(GlobalData.UserId, partnerId));
        if (!this.Exists()) return false;
        if (answer.IsSuccess)
        {
            SetCoopData(answer.Data);
            TellChange();
            return true;
        }
        HandleError(answer.Error);
        // They may be, though the answer was lost.
        await FetchProgress();
        return this.Exists() && coopData.HasPartner(partnerId);
    }

    public async Task DeclineInvitation(int userId)
    {
        if (!IsVisible || coopData.HasPartner(userId)) return;
        var answer = await CoopServices.DeclineInvitation(GlobalData.UserId, userId);
        if (!answer.IsSuccess) ErrorUtils.HandleError(answer.Error);
    }

    /// Those who have asked while the game couldn't hear of it. The player may still need a level to see them.
    public async Task CheckWaitingInvites()
    {
        if (Data is not { IsEnded: false }) return;
        await this.Ask(CoopServices.GetInviteUsers, answer =>
        {
            if (!answer.IsSuccess) HandleError(answer.Error);
            pushInvites.AddRange((answer.Data?.Users ?? [])
                .Where(static user => user is { Type: CoopTeamUserType.Pending, Status: CoopTeamUserStatus.Pending, Profile.Id: not 0 })
                .Where(user => known.Add(user.Profile!.Id))
                .Select(static user => new CoopInviteReceivedPopup.Data(user.Profile!.Id, user.Source ?? [])));
            CheckNewInvitations();
        });
    }

    // ---- showing them, one at a time ----

    public void AddPushInvite(CoopInviteReceivedPopup.Data invitation)
    {
        pushInvites.Add(invitation);
        known.Add(invitation.PartnerId);
        EventManager.Invoke(GameEvent.OnCoopNewInvitationReceived);
    }

    public void CheckNewInvitations()
    {
        if (IsVisible && IsOnFeed && CanvasManager.Instance?.IsTopPopup<CoopInviteReceivedPopup>() == false) CheckPushInvites();
    }

    /// The popup finds name and face of whoever asks. After the end nobody could accept.
    public async void CheckPushInvites()
    {
        if (!IsEventLive || coopData.TeamsAreFull) return;
        pushInvites.RemoveAll(one => coopData.HasPartner(one.PartnerId));
        if (pushInvites.PopLast() is { } latest) await OpenCoopInviteReceivedPopup(latest);
    }

    internal async Task OpenCoopInviteReceivedPopup(CoopInviteReceivedPopup.Data invitation)
    {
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

    /// Somebody has sent a link into his team.
    public void FollowInvitation(string? user)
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
                if (WhyNotNow(answer.Error) is { } reason) CanvasManager.Instance?.Message(reason);
            });
        }
    }

    /// Null when the player can join.
    static string? WhyNotNow(Error? refusal) =>
        refusal is null ? GlobalData.Level < MinLevel ? string.Format(StringConstants.Coop.LinkWaits, MinLevel) : null
        : refusal.Code == VerrowErrors.Coop.TeamAlreadyExists.Code ? StringConstants.Coop.LinkUsed
        : refusal.Code == VerrowErrors.Coop.NoAvailableTrack.Code ? StringConstants.Coop.LinkFull
        : StringConstants.Coop.LinkOver;
}
