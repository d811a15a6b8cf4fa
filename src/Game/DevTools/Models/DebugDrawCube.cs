using System.Numerics;

namespace Hollyrest;

/// Draws the edges of a box that is as deep as it is wide, or of its front alone. All cameras show them, also through other objects.
public class DebugDrawCube : Component
{
    Color color;
    List<Vector3> linePoints = [];

    /// Sets the shape. It extends from the offset towards negative x and z.
    public void Set(Vector2 dimensions, Color color, Vector3 offset, bool is3D)
    {
        dimensions.X = -dimensions.X;
        (this.color, linePoints) = (color, is3D ? GetCube(dimensions, offset) : GetSquare(dimensions, offset));
    }

    public override void OnUpdate()
    {
        for (int i = 1; i < linePoints.Count; i++) DebugLines.Draw(linePoints[i - 1], linePoints[i], color, depthTest: false);
    }

    /// Returns one continuous line through all edges. Some of its segments are diagonals.
    public static List<Vector3> GetCube(Vector2 dimensions, Vector3 offset)
    {
        var (w, h) = (dimensions.X, dimensions.Y);
        return
        [
            .. new Vector3[]
            {
                new(0, 0, 0), new(w, 0, 0), new(w, h, 0), new(0, h, 0), new(0, 0, 0), new(w, h, 0), new(w, h, w), new(0, 0, w),
                new(w, 0, w), new(w, h, w), new(0, h, w), new(0, 0, w), new(w, h, w), new(w, h, 0), new(w, 0, 0), new(w, 0, w),
                new(w, h, w), new(w, 0, 0), new(0, 0, 0), new(0, 0, w), new(0, h, w), new(0, h, 0), new(0, 0, 0), new(0, h, w),
            }.Select(point => point + offset),
        ];
    }

    public static List<Vector3> GetSquare(Vector2 dimensions, Vector3 offset)
    {
        var (w, h) = (dimensions.X, dimensions.Y);
        return [.. new Vector3[] { new(0, 0, 0), new(w, 0, 0), new(w, h, 0), new(0, h, 0), new(0, 0, 0), new(w, h, 0) }.Select(point => point + offset)];
    }
}
