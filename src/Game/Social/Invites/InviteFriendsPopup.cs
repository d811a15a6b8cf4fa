namespace Hollyrest;

public class InviteFriendsPopup : Panel
{
    readonly InviteFriendsProgressLayout inviteFriendsProgress = null!;

    /// The data is the key of the place in the UI from which the popup was opened.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (Engine.Get<InviteManager>()?.Data is not { } invites) return;
        invites.UiContext = data as string ?? "popup";
        inviteFriendsProgress.SetData(invites);
    }

    public override void HandleLink(string link) { }
}
