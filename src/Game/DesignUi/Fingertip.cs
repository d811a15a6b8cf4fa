using System.Numerics;

namespace Hollyrest;

/// Finds what a finger on the garden means. Things have gaps that it slips through, and it is wider than a flower's stem.
static class Fingertip
{
    /// How large a gap may be, and how far beside a thing it may be pressed: around the finger, of the picture's width.
    const float Gap = 0.035f, Beside = 0.018f;

    const int Ways = 8;

    /// The slot at a point of the camera's picture, which is given in pixels; null for the sky.
    public static Spawner? Find(Camera camera, Vector2 at)
    {
        var centre = Touch.At(camera, at);
        Touch[] close = Around(camera, at, Beside), wide = Around(camera, at, Gap);
        return GapsIn(close).Concat(GapsIn(wide)).Concat(centre.IsThing ? [] : close.Where(IsBefore)).Append(centre)
            .MinBy(static touch => touch.Distance).Slot;

        // What reaches to both sides of the finger, in front of what it hits, has only a gap there.
        IEnumerable<Touch> GapsIn(Touch[] ring) => ring.Where((touch, i) =>
        {
            var opposite = ring[(i + Ways / 2) % Ways];
            return IsBefore(touch) && IsBefore(opposite) && touch.Slot == opposite.Slot;
        });

        bool IsBefore(Touch touch) => touch.IsThing && touch.Distance < centre.Distance;
    }

    static Touch[] Around(Camera camera, Vector2 at, float radius)
    {
        Vector2 right = new(radius * camera.Size.Width, 0);
        return [.. Enumerable.Range(0, Ways).Select(way => Touch.At(camera, at + Turned(way)))];

        Vector2 Turned(int way) => Vector2.Transform(right, Matrix3x2.CreateRotation(way * MathF.Tau / Ways));
    }

    readonly record struct Touch(Spawner? Slot, float Distance)
    {
        /// Not a floor or a wall, which lie behind everything.
        public bool IsThing => Slot is { SpawnerSubModule: not MaterialReplacementSpawner };

        public static Touch At(Camera camera, Vector2 at)
        {
            var (collider, distance) = Collider.First(camera.RayThrough(at));
            var slot = collider?.Object.Above<Spawner>();
            return new(slot?.GroupController ?? slot, distance);
        }
    }
}
