using System.Numerics;
using Raylib_cs;

namespace Stage;

/// Lines in space that show developers what code computes. Every camera sees them.
public static class DebugLines
{
    static readonly List<Line> lines = [];

    record struct Line(Vector3 From, Vector3 To, Color Color, double Until, bool DepthTest);

    /// Without a duration the line is there for one frame. Without the depth test it shines through what stands before it.
    public static void Draw(Vector3 from, Vector3 to, Color color, double seconds = 0, bool depthTest = true) =>
        lines.Add(new(from, to, color, Loop.Now + seconds, depthTest));

    internal static int Count => lines.Count;

    internal static void DrawAll(Matrix4x4 viewProjection)
    {
        lines.RemoveAll(static line => line.Until < Loop.Now);
        if (lines.Count == 0) return;
        var (projection, view) = (Rlgl.GetMatrixProjection(), Rlgl.GetMatrixModelview());
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(viewProjection));
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
        Draw(depthTest: true);
        Rlgl.DisableDepthTest();
        Draw(depthTest: false);
        Rlgl.SetMatrixProjection(projection);
        Rlgl.SetMatrixModelView(view);
    }

    static void Draw(bool depthTest)
    {
        Rlgl.Begin(DrawMode.Lines);
        foreach (var line in lines)
        {
            if (line.DepthTest != depthTest) continue;
            Rlgl.Color4f(line.Color.R, line.Color.G, line.Color.B, line.Color.A);
            Rlgl.Vertex3f(line.From.X, line.From.Y, line.From.Z);
            Rlgl.Vertex3f(line.To.X, line.To.Y, line.To.Z);
        }
        Rlgl.End();
        Rlgl.DrawRenderBatchActive();
    }

    internal static void Reset() => lines.Clear();
}
