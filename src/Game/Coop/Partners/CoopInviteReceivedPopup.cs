using System.Globalization;
using Verrow.Common.CoopEvent;

namespace Hollyrest;

/// Popup for an invitation to team up, which the player accepts or declines.
public class CoopInviteReceivedPopup : Panel
{
    public new sealed record Data(int PartnerId, Dictionary<string, string> Source);

    readonly CoopPopupHeader coopPopupHeader = null!;
    readonly CoopPartnerGoalLayout coopPartnerGoalLayout = null!;
    readonly Label titleLabel = null!, subtitleLabel = null!;
    readonly Button acceptButton = null!;
    readonly PendingBlocker pendingBlocker = null!;

    Data? data;
    bool isAnswering;

    static CoopManager? Manager => Engine.Get<CoopManager>();

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnCoopEventEnded, SetDirty);
        this.Listen(GameEvent.OnCoopStateUpdated, CloseIfObsolete, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        isAnswering = false;
        if (!CheckData(data, ref this.data)) return;
        coopPopupHeader.SetData(GlobalData.CoopData);
        coopPartnerGoalLayout.SetData(this.data.PartnerId);
        string? name = Engine.Get<UserManager>()?.GetUserData(this.data.PartnerId).Profile?.Name;
        string user = string.IsNullOrEmpty(name) ? StringConstants.Coop.YourFriend : name;
        string goal = GlobalData.CoopData?.CMSData?.GoalName ?? StringConstants.Coop.Goal.ToLower(TextFormat.GetCurrentCulture());
        titleLabel.Text = SafeSet.Format(StringConstants.Coop.UserHasInvitedYou, "user", user, "goal", goal) ?? "";
        subtitleLabel.Text = SafeSet.Format(StringConstants.Coop.BuildAGoalTogether, "user", user, "goal", goal) ?? "";
    }

    public override void Refresh()
    {
        base.Refresh();
        acceptButton.Interactable = GlobalData.CoopData?.IsEnded == false;
    }

    public override void Focus(bool focused)
    {
        if (focused) CloseIfObsolete();
    }

    /// Closes the popup if the invitation is obsolete: the two are partners by now, or all teams are full.
    void CloseIfObsolete()
    {
        if (data is { } invitation && GlobalData.CoopData is { } coop && (coop.TeamsAreFull || coop.HasPartner(invitation.PartnerId))) OnClosePressed();
    }

    public void OnAcceptPressed() => Answer(AnalyticsEvent.OnCoopAcceptInvitation, async partner =>
    {
        if (Manager is not { } manager || !await manager.AcceptInvitation(partner)) return false;
        EventManager.Invoke(UIEvent.OnCoopInvitationAccepted);
        return true;
    });

    public void OnDeclinePressed() => Answer(AnalyticsEvent.OnCoopDeclineInvitation, static async partner =>
    {
        if (Manager is { } manager) await manager.DeclineInvitation(partner);
        return true;
    });

    async void Answer(AnalyticsEvent told, Func<int, Task<bool>> answer)
    {
        if (isAnswering || data is not { } invitation) return;
        isAnswering = true;
        bool hasArrived;
        try { hasArrived = await pendingBlocker.While(answer(invitation.PartnerId)); }
        finally { isAnswering = false; }
        if (!this.Exists() || data != invitation) return;
        if (!hasArrived && GlobalData.CoopData is { TeamsAreFull: true })
        {
            OnClosePressed();
            CanvasManager.Instance?.Message(StringConstants.Coop.AllTeamsFull);
            return;
        }
        if (!hasArrived)
        {
            subtitleLabel.Text = StringConstants.Coop.InvitationFailed;
            return;
        }
        _ = Enum.TryParse(invitation.Source.GetValueOrDefault("source"), out PartnershipSources source);
        int placement = int.TryParse(invitation.Source.GetValueOrDefault("placement"), CultureInfo.InvariantCulture, out int place) ? place : -1;
        EventManager.Invoke(told, (GlobalData.CoopData, invitation.PartnerId, source, placement));
        OnClosePressed();
    }

    /// Closes the popup and opens the next pending invitation.
    public override void OnClosePressed()
    {
        if (isAnswering) return;
        Manager?.RemoveDuplicatedPushInvites(data);
        Manager?.CheckPushInvites();
        base.OnClosePressed();
    }

    public override void Clear()
    {
        base.Clear();
        pendingBlocker.Clear();
        coopPopupHeader.Clear();
        coopPartnerGoalLayout.Clear();
        data = null;
    }
}
