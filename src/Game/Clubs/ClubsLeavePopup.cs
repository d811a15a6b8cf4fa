namespace Hollyrest;

/// Asks whether the player wants to leave his club.
public class ClubsLeavePopup : Panel
{
    readonly ClubLayout clubLayout = null!;
    readonly PendingBlocker pendingBlocker = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        clubLayout.SetData(data);
    }

    /// Leaves the club. If that fails, the manager has shown an error, and the popup closes all the same.
    public async void OnLeavePressed()
    {
        if (pendingBlocker.IsBlocking || Engine.Get<ClubsManager>() is not { } clubs) return;
        try
        {
            if (await pendingBlocker.While(clubs.LeaveMyClub())) EventManager.Invoke(GameEvent.OnLeaveClubConfirmed);
        }
        catch (Exception exception) { Log.LogException(exception); }
        if (this.Exists()) OnClosePressed();
    }

    public void OnCancelPressed()
    {
        OnClosePressed();
        EventManager.Invoke(GameEvent.OnLeaveClubCanceled);
    }

    /// While the player is leaving, it is too late to cancel.
    public override bool IsWaiting => pendingBlocker.IsBlocking;

    public override void Clear()
    {
        base.Clear();
        clubLayout.Clear();
    }
}
