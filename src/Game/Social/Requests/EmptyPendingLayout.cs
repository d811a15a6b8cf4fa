namespace Hollyrest;

/// Last row of the list of friend requests, which leads to the friend search.
public class EmptyPendingLayout : Layout<bool>
{
    readonly SceneObject emptyMessage = null!;

    protected override void Take(bool isEmpty) => emptyMessage.ActiveSelf = isEmpty;

    public void OnSearchPressed()
    {
        CanvasManager.Instance?.CloseCurrentPopup();
        FriendsManager.OpenSearchPopup(true);
    }
}
