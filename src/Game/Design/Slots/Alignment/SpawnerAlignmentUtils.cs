using System.Numerics;

namespace Tollmere.Scene.SpawnerAlignment;

/// Aligns items with the faces of their slots, and slots with one another. Aligning again changes nothing.
public static partial class SpawnerAlignmentUtils
{
    /// Moves the item within its slot.
    public static void RealignToSelf(Spawner spawner, AlignPivot myPivot, AlignPivot targetPivot)
    {
        if (spawner.Instance is not { } item) return;
        if (myPivot.Face == Face.None || targetPivot.Face == Face.None)
            (myPivot, targetPivot) = (myPivot with { Face = Face.Front }, targetPivot with { Face = Face.Front });
        (item.LocalPosition, item.LocalRotation) = (default, Quaternion.Identity);
        var slot = spawner.Object;
        var turn = slot.Rotation;
        slot.Rotation = Quaternion.Identity;
        item.Position += PointOn(slot, GetSpawnerBounds(spawner), targetPivot, useRaycast: false)
            - PointOn(item, GetBounds(spawner), myPivot, useRaycast: true);
        slot.Rotation = turn;
        ApplyTransformOffsets(spawner, item);
    }

    /// Moves the slot, with all that is in it, onto a face of another one.
    public static void RealignToTargetSpawner(Spawner spawner, Spawner target, AlignPivot myPivot, AlignPivot targetPivot)
    {
        if (myPivot.Face == Face.None || targetPivot.Face == Face.None) return;
        var slot = spawner.Object;
        (slot.Position, slot.Rotation) = (spawner.OriginalPosition, Quaternion.Identity);
        // Bounding boxes are axis-aligned, so the points are computed without the target's rotation, which is applied afterwards.
        var under = spawner.IsStacked && target.StackDim is { } top ? top : target.Object;
        var turn = under.Rotation;
        under.Rotation = Quaternion.Identity;
        Bounds box = GetBounds(spawner), targetBox = GetBounds(target);
        slot.Rotation = UpdateAlignedSpawnerRotation(target, myPivot, targetPivot);
        slot.Position += PointOn(under, targetBox, targetPivot, useRaycast: target.Instance is not null)
            - PointOn(slot, box, myPivot, useRaycast: spawner.Instance is not null);
        under.Rotation = turn;
        slot.Position = RotatePointAroundPivot(slot.Position, under.Position, under.Rotation);
        slot.Rotation = UpdateAlignedSpawnerRotation(target, myPivot, targetPivot);
        ApplyTransformOffsets(spawner, slot);
    }

    /// Moves the slot onto the anchor for stacked items on the item below.
    public static void RealignToTargetSpawnerAnchor(Spawner spawner, Spawner target, SceneObject? anchor)
    {
        spawner.FoundAnchorTarget = anchor;
        if (anchor is null) Output.Warn("No Spawner Anchor found on " + target.Name);
        else (spawner.Object.Position, spawner.Object.Rotation) = (anchor.Position - Vector3.UnitY * anchor.LocalScale.Y / 2, anchor.Rotation);
    }

    static Vector3 PointOn(SceneObject of, Bounds box, AlignPivot pivot, bool useRaycast) =>
        GetAlignedBoundSidePosition(of, box, GetBoundsSidePosition(of, box, pivot, useRaycast), pivot);

    /// Rotation of a slot whose own face touches a face of the target.
    public static Quaternion UpdateAlignedSpawnerRotation(Spawner target, AlignPivot myPivot, AlignPivot targetPivot)
    {
        Vector3 f = target.Object.Forward, u = target.Object.Up, r = target.Object.Right;
        var (forward, up) = (myPivot.Face, Whole(targetPivot.Face)) switch
        {
            (Face.Top or Face.Bottom, Face.Top or Face.Bottom) => (f, u),
            (Face.Top, Face.Left) or (Face.Bottom, Face.Right) => (u, r),
            (Face.Top, Face.Right) or (Face.Bottom, Face.Left) => (u, -r),
            (Face.Top, Face.Front) or (Face.Bottom, Face.Back) => (u, -f),
            (Face.Top, Face.Back) or (Face.Bottom, Face.Front) => (u, f),

            (Face.Left, Face.Top) or (Face.Right, Face.Bottom) => (f, -r),
            (Face.Left, Face.Bottom) or (Face.Right, Face.Top) => (f, r),
            (Face.Left, Face.Left) or (Face.Right, Face.Right) => (-f, u),
            (Face.Left, Face.Right) or (Face.Right, Face.Left) => (f, u),
            (Face.Left, Face.Front) or (Face.Right, Face.Back) => (-r, u),
            (Face.Left, Face.Back) or (Face.Right, Face.Front) => (r, u),

            (Face.Front, Face.Top) or (Face.Back or Face.BackBottom, Face.Bottom) => (-u, f),
            (Face.Front, Face.Bottom) or (Face.Back or Face.BackBottom, Face.Top) => (u, f),
            (Face.Front, Face.Left) or (Face.Back or Face.BackBottom, Face.Right) => (r, u),
            (Face.Front, Face.Right) or (Face.Back or Face.BackBottom, Face.Left) => (-r, u),
            (Face.Front, Face.Front) or (Face.Back or Face.BackBottom, Face.Back) => (-f, u),
            (Face.Front, Face.Back) or (Face.Back or Face.BackBottom, Face.Front) => (f, u),
            _ => throw new ArgumentException($"{myPivot.Face} can't lie against {targetPivot.Face}."),
        };
        return Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, forward, up));

        static Face Whole(Face face) => face is Face.BackMiddle or Face.BackBottom ? Face.Back : face;
    }

    public static Vector3 RotatePointAroundPivot(Vector3 point, Vector3 pivot, Quaternion rotation) => pivot + Vector3.Transform(point - pivot, rotation);

    /// Adds the offsets that the garden's scene has for this slot.
    public static void ApplyTransformOffsets(Spawner spawner, SceneObject item)
    {
        var offset = spawner.AlignmentPositionOffset;
        item.Position += spawner.UseWorldPositionOffset ? offset : item.Right * offset.X + item.Up * offset.Y + item.Forward * offset.Z;
        item.Rotation *= Angles.ToRotation(spawner.AlignmentRotationOffset);
    }
}
