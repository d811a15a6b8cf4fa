using System.Numerics;

namespace Hollyrest;

/// Says where in its rectangle a press landed, as fractions from the lower left corner.
public class InputRect : Component, IPointerDown
{
    public Action<Vector2>? OnClick { get; set; }

    public void OnPointerDown(PointerEvent e)
    {
        var (low, _, high, _) = Rectangle.WorldCorners;
        OnClick?.Invoke((e.Position - low) / (high - low));
    }
}
