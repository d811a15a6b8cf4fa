using System.Numerics;

namespace Hollyrest;

/// A box of lines, as deep as it is wide, or one side of it. Every camera sees it.
public class DebugDrawCube : Component
{
    Color color;
    List<Vector3> linePoints = [];

    /// Its first corner is at the offset; from there it goes to the left and to the back.
    public void Set(Vector2 dimensions, Color color, Vector3 offset, bool is3D)
    {
        dimensions.X = -dimensions.X;
        (this.color, linePoints) = (color, is3D ? GetCube(dimensions, offset) : GetSquare(dimensions, offset));
    }

    public override void OnUpdate()
    {
        for (int i = 1; i < linePoints.Count; i++) DebugLines.Draw(linePoints[i - 1], linePoints[i], color, depthTest: false);
    }

    /// All edges and what leads from one to the next, in one stroke.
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
