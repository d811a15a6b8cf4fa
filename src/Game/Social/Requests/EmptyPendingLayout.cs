namespace Hollyrest;

/// Ends the list of requests with the way to people whom one could ask.
public class EmptyPendingLayout : Layout
{
    readonly SceneObject nobodyWaits = null!;

    /// Takes whether there are no requests.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is bool isEmpty) nobodyWaits.ActiveSelf = isEmpty;
    }

    public void OnSearchPressed()
    {
        Engine.Get<CanvasManager>()?.CloseCurrentPopup();
        FriendsManager.OpenSearchPopup(true);
    }
}
