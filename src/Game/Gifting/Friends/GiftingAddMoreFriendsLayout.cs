namespace Hollyrest;

/// More friends, more gifts.
public class GiftingAddMoreFriendsLayout : Layout
{
    public void OnPressed() => FriendsManager.OpenSearchPopup(true);
}
