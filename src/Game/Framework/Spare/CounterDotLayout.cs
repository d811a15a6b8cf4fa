namespace Hollyrest;

/// A dot of a progress indicator, lit or unlit.
public class CounterDotLayout : Layout
{
    readonly SceneObject? litObject;

    public bool IsLit { get; private set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out bool lit)) return;
        IsLit = lit;
        SetLit(lit);
    }

    public void SetLit(bool lit) => litObject.SafeSetActive(lit);
}
