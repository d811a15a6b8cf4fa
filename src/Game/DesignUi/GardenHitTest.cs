using System.Numerics;

namespace Hollyrest;

/// Hit test for touches on the garden. It tolerates gaps in items, and near misses beside thin ones such as a flower's stem.
static class GardenHitTest
{
    /// Radii around the touch, as fractions of the picture's width: for gaps in an item, and for near misses beside it.
    const float GapRadius = 0.035f, NearMissRadius = 0.018f;

    const int Ways = 8;

    /// The slot at a point of the camera's picture, which is given in pixels; null for the sky.
    public static Spawner? Find(Camera camera, Vector2 at)
    {
        var centre = Touch.At(camera, at);
        Touch[] close = Around(camera, at, NearMissRadius), wide = Around(camera, at, GapRadius);
        return GapsIn(close).Concat(GapsIn(wide)).Concat(centre.IsObject ? [] : close.Where(IsBefore)).Append(centre)
            .MinBy(static touch => touch.Distance).Slot;

        // A slot that is hit on opposite sides of the finger, in front of the centre's hit, has only a gap there.
        IEnumerable<Touch> GapsIn(Touch[] ring) => ring.Where((touch, i) =>
        {
            var opposite = ring[(i + Ways / 2) % Ways];
            return IsBefore(touch) && IsBefore(opposite) && touch.Slot == opposite.Slot;
        });

        bool IsBefore(Touch touch) => touch.IsObject && touch.Distance < centre.Distance;
    }

    static Touch[] Around(Camera camera, Vector2 at, float radius)
    {
        Vector2 right = new(radius * camera.Size.Width, 0);
        return [.. Enumerable.Range(0, Ways).Select(way => Touch.At(camera, at + Turned(way)))];

        Vector2 Turned(int way) => Vector2.Transform(right, Matrix3x2.CreateRotation(way * MathF.Tau / Ways));
    }

    readonly record struct Touch(Spawner? Slot, float Distance)
    {
        /// Whether the slot holds an object, and not the material of a floor or wall, which lie behind everything.
        public bool IsObject => Slot is { SpawnerSubModule: not MaterialReplacementSpawner };

        public static Touch At(Camera camera, Vector2 at)
        {
            var (collider, distance) = Collider.First(camera.RayThrough(at));
            var slot = collider?.Object.Above<Spawner>();
            return new(slot?.GroupController ?? slot, distance);
        }
    }
}
