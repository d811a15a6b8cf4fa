namespace Hollyrest;

/// A club that the player can join.
public class JoinClubLayout : Layout<ClubData>
{
    readonly ClubsGroup clubsGroup = null!;
    readonly Button joinButton = null!;

    Task? joining;

    protected override void Take(ClubData club) => clubsGroup.SetData(club);

    public async void OnJoinClubPressed()
    {
        if (Shown is not { } club || joining is { IsCompleted: false } || Engine.Get<ClubsManager>() is not { } clubs) return;
        joining = clubs.JoinClub(club.Id);
        EventManager.Invoke(UIEvent.OnJoinClubPressed);
        try { await Busy.While(joinButton, joining); }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public override void Clear()
    {
        base.Clear();
        clubsGroup.Clear();
    }
}
