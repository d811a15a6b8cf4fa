namespace Hollyrest;

/// Above what friends lend: the way to more of them.
public class AddFriendsLayout : Layout
{
    bool hasItems;

    /// Takes whether there is something to borrow.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is bool some) hasItems = some;
    }

    public void OnPressed()
    {
        EventManager.Invoke(AnalyticsEvent.OnAddFriendsFromFreeUse, hasItems);
        FriendsManager.OpenSearchPopup(true);
    }
}
