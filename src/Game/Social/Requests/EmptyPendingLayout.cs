namespace Hollyrest;

/// Ends the list of requests with the way to people whom one could ask.
public class EmptyPendingLayout : Layout<bool>
{
    readonly SceneObject nobodyWaits = null!;

    /// Takes whether there are no requests.
    protected override void Take(bool isEmpty) => nobodyWaits.ActiveSelf = isEmpty;

    public void OnSearchPressed()
    {
        CanvasManager.Instance?.CloseCurrentPopup();
        FriendsManager.OpenSearchPopup(true);
    }
}
