using System.Numerics;

namespace Hollyrest;

/// Resizes its object.
public class ToggleSizeAnim : ValueToggle<Vector2>
{
    public Vector2 Start { get; set; }
    public Vector2 Target { get; set; }

    protected override Vector2 ValueWhen(bool open) => open ? Target : Start;
    protected override Vector2 Value { get => Rectangle.SizeDelta; set => Rectangle.SizeDelta = value; }
}
