using System.Numerics;

namespace Hollyrest;

/// Local position and size of a rectangle, saved to be restored later.
public readonly record struct RTState(Vector3 LocalPosition, Vector2 SizeDelta)
{
    public static RTState Of(Rectangle rectangle) => new(rectangle.Object.LocalPosition, rectangle.SizeDelta);

    public void Set(Rectangle rectangle) => (rectangle.SizeDelta, rectangle.Object.LocalPosition) = (SizeDelta, LocalPosition);
}
