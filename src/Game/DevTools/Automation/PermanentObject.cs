namespace Aldervane.Torvane;

/// Keeps its object from one scene to the next.
public sealed class PermanentObject : Component
{
    public override void OnCreate()
    {
        Object.SetParent(null);
        Object.Persistent = true;
    }
}
