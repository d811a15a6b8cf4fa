namespace Hollyrest;

/// Last row of the list of friend requests, which leads to the friend search.
public class EmptyPendingLayout : Layout<bool>
{
    readonly SceneObject nobodyWaits = null!;

    protected override void Take(bool isEmpty) => nobodyWaits.ActiveSelf = isEmpty;

    public void OnSearchPressed()
    {
        CanvasManager.Instance?.CloseCurrentPopup();
        FriendsManager.OpenSearchPopup(true);
    }
}
