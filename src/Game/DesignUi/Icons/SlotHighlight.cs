using System.Numerics;
using Tollmere.Scene.SpawnerAlignment;

namespace Hollyrest;

/// Highlight on the ground of the selected slot, or of the one that the tutorial points at: a pool of light in an empty slot, a rim around the foot of an item.
public class SlotHighlight : Layout
{
    /// Radii of the highlight in metres: the limits for a slot with one item, and the radius for a slot with several.
    const float MinRadius = 0.65f, MaxRadius = 1.6f, MultiItemRadius = 1.15f;

    /// Gap in metres between an item's foot and the rim, and the share of the item's height that counts as its foot.
    const float RimGap = 0.14f, FootShare = 0.1f;

    /// Opacity of the light where it falls on another item, which has to stay visible. Floors and walls don't count.
    const float DimmedAlpha = 0.4f;

    const double FlashSeconds = 0.8;
    const float FlashScale = 1.6f;

    readonly Rectangle pool = null!;
    readonly SceneObject glow = null!;
    readonly GlowEllipse rim = null!;
    readonly CanvasGroup light = null!, flash = null!;

    /// Item that was measured last, and its transform then: the cache key of whole and foot.
    (SceneObject? Thing, Matrix4x4 At) measured;
    Bounds whole, foot;

    public void Show(Spawner? place, IEnumerable<Spawner> all, Func<Vector3, Vector2> project)
    {
        Object.ActiveSelf = place is { IsStacked: false };
        if (!Object.ActiveSelf) return;
        (Rectangle.LocalPosition, rim.Rectangle.Size) = Lay(FindGround(place!), project);
        pool.Object.LocalScale = new(rim.Rectangle.Size / pool.Size, 1);
        glow.ActiveSelf = place!.Instance is null;
        rim.SetActive(!glow.ActiveSelf);
        bool isShared = all.Any(other => other is { Instance: not null, SpawnerSubModule: not MaterialReplacementSpawner }
            && IsInEllipse(project(other.Object.Position), Rectangle.LocalPosition, rim.Rectangle.Size));
        light.Alpha = isShared ? DimmedAlpha : 1;
    }

    /// Whether a point lies on the ground of a slot, which is as large as its highlight while the slot is empty.
    public static bool IsOnGround(Spawner? place, Vector2 at, Func<Vector3, Vector2> project)
    {
        if (place is not { IsStacked: false }) return false;
        var (middle, size) = Lay(GetEmptySlotGround(place), project);
        return IsInEllipse(at, middle, size);
    }

    static bool IsInEllipse(Vector2 at, Vector2 middle, Vector2 size) => (2 * (at - middle) / size).LengthSquared() <= 1;

    static (Vector2 Middle, Vector2 Size) Lay((Vector3 At, Vector3 Reach) ground, Func<Vector3, Vector2> project)
    {
        var (at, reach) = ground;
        Vector3 across = new(reach.X, 0, 0), away = new(0, reach.Y, -reach.Z);
        Vector2 left = project(at - across), right = project(at + across), far = project(at + away), near = project(at - away);
        return ((left + right + far + near) / 4, new(right.X - left.X, far.Y - near.Y));
    }

    static bool CanHoldSeveral(Spawner place) => place.SpawnerSubModule is AreaScatterSpawner or GroupSpawner;

    /// Whether the slot changes the material of a wall, and not that of a floor: walls are lit upright.
    static bool IsWall(Spawner place) => place.SpawnerSubModule is MaterialReplacementSpawner && place.Size.Y > place.Size.Z;

    /// Centre and extent of the highlight of an empty slot: flat on the ground, or upright on a wall.
    static (Vector3 At, Vector3 Reach) GetEmptySlotGround(Spawner place)
    {
        float reach = CanHoldSeveral(place) ? MultiItemRadius : Math.Clamp(MathF.Max(place.Size.X, place.Size.Z) * 0.42f, MinRadius, MaxRadius);
        return IsWall(place) ? (SpawnerAlignmentUtils.GetSpawnerBounds(place).Center, new(reach, reach, 0)) : (place.Object.Position, new(reach, 0, reach));
    }

    (Vector3 At, Vector3 Reach) FindGround(Spawner place)
    {
        // Flocks of animals move about, so there is no foot to outline.
        bool stands = place.Instance is { } thing && thing.Below<GlobalFlock>() is null;
        if (stands) Measure(place);
        if (stands && !foot.IsEmpty)
        {
            rim.FarSideOpacity = Math.Clamp(1 - whole.Size.Y / foot.Size.Z, 0, 1);
            // In a slot with several items, the rim keeps a minimum radius around the whole bed: measured by thin stems alone, it would cut through the plants.
            return (foot.Center with { Y = foot.Min.Y },
                Vector3.Max(foot.Size / 2 + new Vector3(RimGap), new(CanHoldSeveral(place) ? MultiItemRadius : 0)) with { Y = 0 });
        }
        rim.FarSideOpacity = 1;
        return GetEmptySlotGround(place);
    }

    /// Measures the item and its foot, since a tree touches the ground with its trunk alone. Repeated when the item's transform changes, as while it grows.
    void Measure(Spawner place)
    {
        List<MeshRenderer> parts = [.. place.AdditionalInstances.Prepend(place.Instance!).SelectMany(static one => one.AllBelow<MeshRenderer>())];
        var now = (place.Instance, parts.Count > 0 ? parts[0].Object.ToWorld : default);
        if (measured == now) return;
        measured = now;
        whole = parts.Aggregate(Bounds.Empty, static (all, part) => all.Include(part.Bounds));
        foot = Bounds.Empty;
        float top = whole.Min.Y + whole.Size.Y * FootShare;
        foreach (var part in parts.Where(part => part.Bounds.Min.Y <= top))
        {
            var toWorld = part.Object.ToWorld;
            foreach (var corner in part.Mesh!.Vertices)
                if (Vector3.Transform(corner.Position, toWorld) is var point && point.Y <= top) foot = foot.Include(point);
        }
    }

    public void Flash()
    {
        Tweens.Kill(flash.Object);
        (flash.Alpha, flash.Object.LocalScale) = (1, new(1));
        flash.FadeTo(0, FlashSeconds).With(flash.Object);
        flash.ScaleTo(FlashScale, FlashSeconds);
    }
}
