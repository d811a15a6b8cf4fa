namespace Hollyrest;

/// Popup with the list of possible partners. It closes by itself once every team has a partner.
public class CoopInviteUsersPopup : Panel
{
    readonly CoopPopupHeader coopPopupHeader = null!;
    readonly CoopInviteListController coopInviteListController = null!;

    bool wereTeamsFull;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnCoopStateUpdated, OnStateUpdated, whileEnabled: true);
        this.Listen(GameEvent.OnCoopNewInvitationReceived, OnStateUpdated, whileEnabled: true);
    }

    /// Takes the event, or else the current one.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if ((data as CoopData ?? GlobalData.CoopData) is not { } coop) return;
        wereTeamsFull = coop.TeamsAreFull;
        coopPopupHeader.SetData(coop);
        _ = coopInviteListController.PushPageData();
    }

    void OnStateUpdated()
    {
        if (GlobalData.CoopData is not { } coop || !wereTeamsFull && coop.TeamsAreFull) OnClosePressed();
        else _ = coopInviteListController.PushPageData();
    }

    public override void Clear()
    {
        base.Clear();
        coopPopupHeader.Clear();
        coopInviteListController.Clear();
    }
}
