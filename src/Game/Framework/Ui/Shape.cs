using System.Numerics;

namespace Hollyrest;

/// Shape and weight of an element that a RectSeparator pushes away from others.
public class Shape : Component
{
    public enum Kind { Circle, Rectangle }

    public Kind Type { get; set; }

    /// A heavier shape takes more of each push; one of zero never moves.
    public float Weight { get; set; } = 0.5f;

    /// Room around the element: top, right, bottom and left.
    public Vector4 Padding { get; set; }

    public Rectangle RectTransform => Rectangle;
}
