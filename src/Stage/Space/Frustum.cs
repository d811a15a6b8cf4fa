using System.Numerics;

namespace Stage;

/// View frustum of a camera or a light, as six planes.
readonly struct Frustum(in Matrix4x4 view)
{
    readonly Plane left = Make(view.M14 + view.M11, view.M24 + view.M21, view.M34 + view.M31, view.M44 + view.M41);
    readonly Plane right = Make(view.M14 - view.M11, view.M24 - view.M21, view.M34 - view.M31, view.M44 - view.M41);
    readonly Plane bottom = Make(view.M14 + view.M12, view.M24 + view.M22, view.M34 + view.M32, view.M44 + view.M42);
    readonly Plane top = Make(view.M14 - view.M12, view.M24 - view.M22, view.M34 - view.M32, view.M44 - view.M42);
    readonly Plane near = Make(view.M14 + view.M13, view.M24 + view.M23, view.M34 + view.M33, view.M44 + view.M43);
    readonly Plane far = Make(view.M14 - view.M13, view.M24 - view.M23, view.M34 - view.M33, view.M44 - view.M43);

    static Plane Make(float x, float y, float z, float w) => Plane.Normalize(new(x, y, z, w));

    public bool Touches(in Bounds box) =>
        !box.IsEmpty
            && IsInFrontOf(left, box) && IsInFrontOf(right, box)
            && IsInFrontOf(bottom, box) && IsInFrontOf(top, box)
            && IsInFrontOf(near, box) && IsInFrontOf(far, box);

    /// Whether the box's corner farthest along the plane's normal lies in front of it.
    static bool IsInFrontOf(in Plane plane, in Bounds box) =>
        Plane.DotCoordinate(plane, new(
            plane.Normal.X > 0 ? box.Max.X : box.Min.X,
            plane.Normal.Y > 0 ? box.Max.Y : box.Min.Y,
            plane.Normal.Z > 0 ? box.Max.Z : box.Min.Z)) >= 0;
}
