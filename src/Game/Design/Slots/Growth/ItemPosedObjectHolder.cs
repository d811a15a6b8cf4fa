namespace Hollyrest;

/// On an item that has a still version for gardens in which nothing moves.
public class ItemPosedObjectHolder : Component
{
    public List<SceneObject> ObjectsToDisable { get; set; } = [];
    public List<SceneObject> ObjectsToEnable { get; set; } = [];

    public void ActivateOnRenderServer(bool isFrozen)
    {
        foreach (var moving in ObjectsToDisable) moving.ActiveSelf = !isFrozen;
        foreach (var still in ObjectsToEnable) still.ActiveSelf = isFrozen;
    }
}
