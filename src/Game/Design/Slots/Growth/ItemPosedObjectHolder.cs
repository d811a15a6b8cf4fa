namespace Hollyrest;

/// Switches an item between its animated and its posed version. Frozen gardens show the posed one.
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
