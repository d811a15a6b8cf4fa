namespace Hollyrest;

/// Card of a team slot. A press opens the team, or the list of possible partners if the slot is empty.
public class CoopTeamButton : Layout
{
    const float DimmedAlpha = 0.3f;

    readonly CoopTeamUserLayout userLayout = null!;
    readonly CoopTeamAddFriendLayout addFriendLayout = null!;
    readonly CanvasGroup buttonsCanvasGroup = null!;

    CoopTeamData? team;

    static CoopManager? Manager => Engine.Get<CoopManager>();

    bool HasPartner => team?.MyPartnerProfile is not null;

    /// Whether the event has ended and the team has no reward left to claim.
    bool IsOver => HasPartner && !team!.IsClaimable && Manager?.IsInEndedGracePeriod == true;

    public override void SetData(object? data)
    {
        base.SetData(data);
        team = data as CoopTeamData;
        if (HasPartner) userLayout.SetData(team);
        else addFriendLayout.SetData(Index);
    }

    public override void Refresh()
    {
        base.Refresh();
        userLayout.SetActive(HasPartner);
        addFriendLayout.SetActive(!HasPartner);
        if (HasPartner) userLayout.Refresh();
        else addFriendLayout.Refresh();
        (buttonsCanvasGroup.Alpha, buttonsCanvasGroup.Interactable) = IsOver ? (DimmedAlpha, false) : (1, true);
    }

    public void OnPressed()
    {
        if (HasPartner && !IsOver) Manager?.OpenCoopTeamProgressPopup(team!);
        else if (!HasPartner && Manager?.IsCurrentEventEnded == false) CanvasManager.Instance?.OpenPopup<CoopInviteUsersPopup>();
    }

    public override void Clear()
    {
        base.Clear();
        userLayout.Clear();
        addFriendLayout.Clear();
        team = null;
    }
}
