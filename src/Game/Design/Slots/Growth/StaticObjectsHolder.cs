namespace Hollyrest;

/// On an item that has a part in two versions: one that can grow, and one for afterwards.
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
