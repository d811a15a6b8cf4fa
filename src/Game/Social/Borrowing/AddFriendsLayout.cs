namespace Hollyrest;

/// Row above the items that friends lend, which opens the search for more friends.
public class AddFriendsLayout : Layout<bool>
{
    bool hasItems;

    protected override void Take(bool some) => hasItems = some;

    public void OnPressed()
    {
        EventManager.Invoke(AnalyticsEvent.OnAddFriendsFromFreeUse, hasItems);
        FriendsManager.OpenSearchPopup(true);
    }
}
