using System.Numerics;

namespace Tollmere.Scene.SpawnerAlignment;

public static class DebugDrawUtils
{
    const float Size = 0.1f;

    /// Draws an arrow head whose tip marks the position.
    public static void DrawArrowHead(Vector3 position, Color color, float duration, bool depthTest)
    {
        var right = position + Size * (Vector3.UnitY + Vector3.UnitX);
        var left = position + Size * (Vector3.UnitY - Vector3.UnitX);
        DebugLines.Draw(position, right, color, duration, depthTest);
        DebugLines.Draw(position, left, color, duration, depthTest);
        DebugLines.Draw(left, right, color, duration, depthTest);
    }
}
