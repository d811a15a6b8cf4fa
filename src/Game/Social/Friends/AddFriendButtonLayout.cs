namespace Hollyrest;

/// A step that is free for another friend.
public class AddFriendButtonLayout : Layout
{
    public void OnPressed() => FriendsManager.OpenSearchPopup(true);
}
