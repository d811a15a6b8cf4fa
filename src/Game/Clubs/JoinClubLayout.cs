namespace Hollyrest;

/// A club that would like to have the player.
public class JoinClubLayout : Layout
{
    readonly ClubsGroup clubsGroup = null!;
    readonly Button joinButton = null!;

    ClubData? club;
    Task? joining;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref club)) clubsGroup.SetData(club);
    }

    public async void OnJoinClubPressed()
    {
        if (club is null || joining is { IsCompleted: false } || Engine.Get<ClubsManager>() is not { } clubs) return;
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
