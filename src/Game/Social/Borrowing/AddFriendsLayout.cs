namespace Hollyrest;

/// Above what friends lend: the way to more of them.
public class AddFriendsLayout : Layout<bool>
{
    bool hasItems;

    /// Takes whether there is something to borrow.
    protected override void Take(bool some) => hasItems = some;

    public void OnPressed()
    {
        EventManager.Invoke(AnalyticsEvent.OnAddFriendsFromFreeUse, hasItems);
        FriendsManager.OpenSearchPopup(true);
    }
}
