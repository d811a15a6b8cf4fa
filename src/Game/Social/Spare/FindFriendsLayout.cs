namespace Hollyrest;

/// Asks the player to bring his friends along.
public class FindFriendsLayout : Layout
{
    public void OnPressed() => Engine.Get<InviteManager>()?.Invite(nameof(FindFriendsLayout));
}
