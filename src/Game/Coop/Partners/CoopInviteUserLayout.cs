using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;

namespace Hollyrest;

/// List row of a possible partner, with a button to invite or accept. The new status shows at once (optimistic update) and is reverted if the request fails.
public class CoopInviteUserLayout : Layout
{
    /// Errors after which a retry is pointless, for example because the team was formed on another device.
    static readonly int[] permanentErrors =
        [VerrowErrors.Coop.UserIsUnavailable.Code, VerrowErrors.Coop.NoAvailableTrack.Code, VerrowErrors.Coop.TeamAlreadyExists.Code];

    const float SentAlpha = 0.5f, EndedAlpha = 0.3f;

    readonly UserProfileGroup profileGroup = null!;
    readonly Label descriptionLabel = null!, buttonLabel = null!;
    readonly Pill lastLoginPill = null!;
    readonly Button button = null!;
    readonly Box buttonGround = null!;

    CoopInviteUserDto? user;
    int listPlacement;
    bool hasFailed;

    static CoopManager? Manager => Engine.Get<CoopManager>();

    public override void OnCreate() => this.Listen(GameEvent.OnCoopEventEnded, SetDirty, whileEnabled: true);

    /// Takes the candidate with the place in its section, from 1.
    public override void SetData(object? data)
    {
        base.SetData(data);
        hasFailed = false;
        if (data is not (CoopInviteUserDto candidate, int placement)) return;
        (user, listPlacement) = (candidate, placement);
        var profile = Engine.Get<UserManager>()?.GetUserData(candidate.Profile?.Id ?? 0) is { } known ? known.Profile ??= new() : new();
        profileGroup.SetData(profile.Set(candidate.Profile, raiseEvent: true));
        // Long absences show as well, unlike in the friends list: such players may still like to be invited.
        lastLoginPill.Set(TextFormat.GetTimeReallyShort(Time.ToTimeSpan(Math.Max(0, Time.Now - Time.ToLong(candidate.LastLoginTime)))));
    }

    public override void Refresh()
    {
        base.Refresh();
        if (user is null) return;
        profileGroup.Refresh();
        var words = user.DynamicContent?.ToDictionary(static one => one.Key, static one => (string?)one.Value) ?? [];
        descriptionLabel.Text = hasFailed ? StringConstants.Coop.InvitationFailed
            : user.Status == CoopTeamUserStatus.Unavailable ? StringConstants.Coop.InvitationDescriptionUnavailable
            : SafeSet.Format(Loc.Get(user.DescriptionKey ?? ""), words) ?? "";
        bool isAsking = user.Type == CoopTeamUserType.Pending;
        bool isOpen = user.Status == CoopTeamUserStatus.Unknown || isAsking && user.Status == CoopTeamUserStatus.Pending;
        buttonLabel.Text = isAsking && user.Status == CoopTeamUserStatus.Accepted ? GameConstants.Icons.checkmark
            : isAsking ? StringConstants.Coop.Accept
            : isOpen ? StringConstants.Coop.PartnerUp
            : StringConstants.Coop.Sent;
        buttonGround.Gradient = Gradient.Parse(isAsking ? "#EF8197 #D95070" : "#62B34E #3F8E30");
        bool isOver = GlobalData.CoopData?.IsEnded != false;
        button.DisabledAlpha = isOver ? EndedAlpha : SentAlpha;
        button.Interactable = isOpen && !isOver;
        button.SetActive(user.Status != CoopTeamUserStatus.Unavailable);
    }

    public async void OnPressed()
    {
        if (user is not { Profile.Id: var id } pressed || Manager is not { } manager) return;
        var (before, source) = (pressed.Status, CoopInviteUserDtoUtils.GetPartnershipSourceString(pressed));
        bool isAsking = pressed.Type == CoopTeamUserType.Pending;
        if (!isAsking && before != CoopTeamUserStatus.Unknown) return;
        pressed.Status = isAsking ? CoopTeamUserStatus.Accepted : CoopTeamUserStatus.Pending;
        hasFailed = false;
        SetDirty();
        EventManager.Invoke(AudioEvent.OnConfirm);
        EventManager.Invoke(isAsking ? AnalyticsEvent.OnCoopAcceptInvitation : AnalyticsEvent.OnCoopInvitePartner,
            (GlobalData.CoopData, id, source, listPlacement));
        if (isAsking)
        {
            if (!await manager.AcceptInvitation(id)) Fail(pressed, before);
        }
        else if (await manager.InviteFriend(id, GlobalData.UserId, $"{source}", listPlacement) is { } error)
            Fail(pressed, permanentErrors.Contains(error.Code) ? CoopTeamUserStatus.Unavailable : before);
    }

    /// Reverts the status. The row may have been reused for another user while the request was pending.
    void Fail(CoopInviteUserDto pressed, CoopTeamUserStatus status)
    {
        pressed.Status = status;
        if (!this.Exists() || user != pressed) return;
        hasFailed = status != CoopTeamUserStatus.Unavailable;
        SetDirty();
    }

    public override void Clear()
    {
        base.Clear();
        profileGroup.Clear();
        user = null;
    }
}
