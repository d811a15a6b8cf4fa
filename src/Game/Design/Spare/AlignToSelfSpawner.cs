using System.Numerics;

namespace Tollmere.Scene.SpawnerAlignment;

/// One item, pushed against a face of the slot's box.
public class AlignToSelfSpawner : SpawnerSubModule
{
    public AlignPivot SpawnedItemAlignment { get; set; } = new();

    /// Along the axes of the world.
    public Vector3 AlignmentOffset { get; set; }

    public override void SpawnLoadedObjectInstance(SceneObject template)
    {
        DestroyLoadedObjectInstance();
        var item = SpawnerParent.Instance = CreateUtils.AddChild(Object, template);
        AlignSpawnedObject(item, SpawnedItemAlignment);
        Run(PlaySpawnAnimation(item));
    }

    public override void DestroyLoadedObjectInstance() => SpawnerParent.Instance?.Destroy();

    /// Items without a collider stay where they are.
    void AlignSpawnedObject(SceneObject item, AlignPivot pivot)
    {
        if (SpawnerAlignmentUtils.GetTotalBounds(item.AllBelow<Collider>().Select(static one => one.Bounds), out var box))
            AlignTransformToSide(item, pivot, box);
    }

    void AlignTransformToSide(SceneObject item, AlignPivot pivot, Bounds box)
    {
        Vector3 fromItem = box.Center - item.Position, half = box.Size / 2, room = SpawnerParent.Size;
        item.Position = Object.Position + AlignmentOffset + pivot.Face switch
        {
            Face.Top => Object.Up * (room.Y - half.Y) - fromItem,
            Face.Bottom => Object.Up * half.Y - fromItem,
            Face.Left => Object.Right * (half.X - room.X / 2),
            Face.Right => Object.Right * (room.X / 2 - half.X),
            Face.Front => Object.Forward * (room.Z / 2 - half.Z),
            Face.Back => Object.Forward * (half.Z - room.Z / 2),
            _ => default,
        };
    }
}
