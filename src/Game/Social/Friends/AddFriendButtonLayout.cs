namespace Hollyrest;

/// Free place in the ranking of friends, which opens the search for friends.
public class AddFriendButtonLayout : Layout
{
    public void OnPressed() => FriendsManager.OpenSearchPopup(true);
}
