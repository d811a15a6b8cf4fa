namespace Hollyrest;

/// Invites friends into the game.
public class InviteFriendsPopup : Panel
{
    readonly InviteFriendsProgressLayout inviteFriendsProgress = null!;

    /// Takes from where in the game the player invites.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (Engine.Get<InviteManager>()?.Data is not { } invites) return;
        invites.UiContext = data as string ?? "popup";
        inviteFriendsProgress.SetData(invites);
    }

    public override void HandleLink(string link) { }
}
