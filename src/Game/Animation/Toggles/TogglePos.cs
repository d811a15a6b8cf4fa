using System.Numerics;

namespace Hollyrest;

/// Moves its object between two markers.
public class TogglePos : ValueToggle<Vector3>
{
    readonly Rectangle open = null!, close = null!;

    protected override Vector3 ValueWhen(bool open) => PlaceOf(open ? this.open : close, Rectangle);
    protected override Vector3 Value { get => Object.LocalPosition; set => Object.LocalPosition = value; }
}
