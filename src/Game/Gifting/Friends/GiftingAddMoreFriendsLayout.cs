namespace Hollyrest;

/// Row at the end of the gifting list that leads to the search for friends.
public class GiftingAddMoreFriendsLayout : Layout
{
    public void OnPressed() => FriendsManager.OpenSearchPopup(true);
}
