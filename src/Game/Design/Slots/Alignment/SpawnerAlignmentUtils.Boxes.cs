using System.Numerics;

namespace Tollmere.Scene.SpawnerAlignment;

/// Bounding boxes of slots and items.
public static partial class SpawnerAlignmentUtils
{
    /// The position of a slot is the centre of its box's bottom.
    public static Bounds GetSpawnerBounds(Spawner spawner) => Bounds.Around(spawner.Object.Position + spawner.Object.Up * spawner.Size.Y / 2, spawner.Size);

    /// Null if the content has no size for the item.
    public static Bounds? GetSpawnerBounds(ItemData? item) =>
        item is { Size: var size } && size != Vector3.Zero ? Bounds.Around(Vector3.UnitY * size.Y / 2, size) : null;

    /// Returns false if there is no item, or none with a box of its own. The slot's box is used then.
    public static bool GetInstanceBounds(Spawner spawner, out Bounds box) =>
        GetTotalBounds(spawner.Instance is { } item ? BoxesOf(spawner, item) : [], out box);

    static IEnumerable<Bounds> BoxesOf(Spawner spawner, SceneObject item) => spawner.BoundLogic switch
    {
        SpawnerBoundLogic.InstanceColliders => item.AllBelow<Collider>(inactive: true).Select(one => GetColliderBoundsWithRelativeCenter(spawner.Object, one)),
        SpawnerBoundLogic.Renderer => item.AllBelow<MeshRenderer>(inactive: true).Select(static one => one.Bounds),
        SpawnerBoundLogic.Mesh_Experimental => item.AllBelow<MeshRenderer>(inactive: true).Select(static one => one.Mesh?.Bounds ?? Bounds.Empty),
        SpawnerBoundLogic.BoxSphereColliders_Experimental => item.Below<BoxCollider>(inactive: true) is null
            ? item.AllBelow<Collider>(inactive: true).Select(static one => one.Bounds)
            : item.AllBelow<BoxCollider>(inactive: true).Select(static one => Bounds.Around(one.Center, one.Size)),
        _ => [],
    };

    public static bool GetTotalBounds(IEnumerable<Bounds> boxes, out Bounds box)
    {
        box = boxes.Aggregate(Bounds.Empty, static (all, one) => all.Include(one));
        return !box.IsEmpty;
    }

    /// Box with the collider's size. Its centre is the position of the collider's object, relative to the other object.
    public static Bounds GetColliderBoundsWithRelativeCenter(SceneObject relativeTo, Collider collider) =>
        Bounds.Around(collider.Object.Position - relativeTo.Position, collider.Bounds.Size);

    public static Bounds GetBounds(Spawner spawner) => GetInstanceBounds(spawner, out var box) ? box : GetSpawnerBounds(spawner);
}
