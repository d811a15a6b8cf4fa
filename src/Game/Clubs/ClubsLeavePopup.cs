namespace Hollyrest;

/// Asks whether the player wants to leave his club.
public class ClubsLeavePopup : Panel
{
    readonly ClubLayout clubLayout = null!;
    readonly Button leaveButton = null!;

    Task? leaving;

    public override void SetData(object? data)
    {
        base.SetData(data);
        clubLayout.SetData(data);
    }

    /// If that fails, the manager has said why, and the player is back at the club.
    public async void OnLeavePressed()
    {
        if (leaving is { IsCompleted: false } || Engine.Get<ClubsManager>() is not { } clubs) return;
        var leave = clubs.LeaveMyClub();
        leaving = leave;
        try
        {
            if (await Busy.While(leaveButton, leave)) EventManager.Invoke(GameEvent.OnLeaveClubConfirmed);
        }
        catch (Exception exception) { Log.LogException(exception); }
        if (this.Exists()) OnClosePressed();
    }

    public void OnCancelPressed()
    {
        OnClosePressed();
        EventManager.Invoke(GameEvent.OnLeaveClubCanceled);
    }

    public override void Clear()
    {
        base.Clear();
        clubLayout.Clear();
    }
}
