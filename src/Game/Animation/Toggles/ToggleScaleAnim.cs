using System.Numerics;

namespace Hollyrest;

/// Scales an element.
public class ToggleScaleAnim : ValueToggle<Vector3>
{
    readonly Rectangle rectTransform = null!;

    public Vector3 Close { get; set; }
    public Vector3 Open { get; set; }

    protected override Vector3 ValueWhen(bool open) => open ? Open : Close;
    protected override Vector3 Value { get => rectTransform.Object.LocalScale; set => rectTransform.Object.LocalScale = value; }
}
