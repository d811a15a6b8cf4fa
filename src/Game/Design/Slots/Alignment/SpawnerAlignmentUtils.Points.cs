using System.Numerics;

namespace Tollmere.Scene.SpawnerAlignment;

/// Points on the faces of bounding boxes. The boxes have the position and the axes of an object.
public static partial class SpawnerAlignmentUtils
{
    /// Distance between the box and the start of a raycast, in metres.
    const float Distance = 5;

    /// Seconds for which debugDraw marks a point.
    const float MarkSeconds = 30;

    public static Vector3 GetBoundsSidePosition(SceneObject of, Bounds box, AlignPivot pivot, bool useRaycast, bool debugDraw = false) =>
        useRaycast ? GetSideFromRaycast(of, box, pivot, debugDraw) : GetSideFromBoundSize(of, box, pivot, debugDraw);

    public static Vector3 GetSideFromBoundSize(SceneObject of, Bounds box, AlignPivot pivot, bool debugDraw = false) =>
        Mark(of.Position + GetSideOffset(of, box, pivot.Face), debugDraw);

    /// Finds the item's surface on this side with a raycast. Without a collider, the side of the box is used.
    public static Vector3 GetSideFromRaycast(SceneObject of, Bounds box, AlignPivot pivot, bool debugDraw = false) =>
        Mark(Look(of, box, pivot), debugDraw);

    static Vector3 Look(SceneObject of, Bounds box, AlignPivot pivot)
    {
        var (side, outwards) = (GetSideOffset(of, box, pivot.Face), GetOutwardDirection(of, pivot.Face));
        bool isUpright = pivot.Face is Face.Top or Face.Bottom;
        var from = of.Position + side + outwards * Distance + box.Center + (isUpright ? default : of.Up * box.Size.Y / 4);
        var ray = new Ray(from, -outwards);
        // The first collider in the tree is that of the item itself; those of its parts follow.
        if (of.AllBelow<Collider>().Select(one => one.Hit(ray)).FirstOrDefault(static distance => distance is not null) is not { } distance)
            return of.Position + side;
        var hit = ray.At(distance);
        return isUpright ? hit : hit with { Y = hit.Y - (from.Y - of.Position.Y - side.Y) };
    }

    static Vector3 Mark(Vector3 point, bool debugDraw)
    {
        if (debugDraw) DebugDrawUtils.DrawArrowHead(point, Color.White, MarkSeconds, depthTest: false);
        return point;
    }

    static Vector3 GetSideOffset(SceneObject of, Bounds box, Face face) => face switch
    {
        Face.Top => of.Up * box.Size.Y,
        Face.Bottom => default,
        Face.Left or Face.Right => GetOutwardDirection(of, face) * box.Size.X / 2,
        _ => GetOutwardDirection(of, face) * box.Size.Z / 2,
    };

    static Vector3 GetOutwardDirection(SceneObject of, Face face) => face switch
    {
        Face.Top => of.Up,
        Face.Bottom => -of.Up,
        Face.Left => -of.Right,
        Face.Right => of.Right,
        Face.Front => of.Forward,
        Face.Back or Face.BackMiddle or Face.BackBottom => -of.Forward,
        _ => throw new ArgumentOutOfRangeException(nameof(face), $"{face} is no side of a box."),
    };

    /// Moves a point from the middle of its face to where the pivot has it.
    public static Vector3 GetAlignedBoundSidePosition(SceneObject of, Bounds box, Vector3 sidePoint, AlignPivot pivot, bool debugDraw = false)
    {
        // Position of the point within the box, from 0 to 1 along each axis.
        var before = new Vector3(
            pivot.Face switch { Face.Left => 0, Face.Right => 1, _ => 0.5f },
            pivot.Face == Face.Top ? 1 : 0,
            pivot.Face switch { Face.Front => 1, Face.Back or Face.BackMiddle or Face.BackBottom => 0, _ => 0.5f });
        var way = (Vector3.Clamp((pivot.Alignment + Vector3.One) / 2, Vector3.Zero, Vector3.One) - before) * box.Size;
        return Mark(sidePoint + of.Right * way.X + of.Up * way.Y + of.Forward * way.Z, debugDraw);
    }
}
