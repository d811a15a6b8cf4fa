namespace Hollyrest;

/// Switches a part of an item between two versions: one for the spawn animation, and a static one for afterwards.
public class StaticObjectsHolder : Component
{
    public SceneObject? StaticObject { get; set; }
    public SceneObject? NonStaticObject { get; set; }

    public void Show(bool isMoving)
    {
        StaticObject?.ActiveSelf = !isMoving;
        NonStaticObject?.ActiveSelf = isMoving;
    }
}
