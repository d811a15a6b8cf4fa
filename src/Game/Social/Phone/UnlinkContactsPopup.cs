namespace Hollyrest;

/// Asks whether the game shall forget the player's number.
public class UnlinkContactsPopup : Panel
{
    public void OnDisconnectPressed()
    {
        _ = Engine.Get<FriendsManager>()?.UnlinkPhone();
        OnClosePressed();
    }
}
