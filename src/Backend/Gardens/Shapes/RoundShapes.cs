using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Adds round shapes to a mesh: surfaces of revolution such as pots, and tubes such as stems.
static class RoundShapes
{
    /// Adds a surface of revolution (lathe) through rings of a radius and a height, from the foot upwards and down again inside a vessel. The last ring is
    /// closed, in the lid's colour if there is one.
    public static MeshBuilder Lathe(
        this MeshBuilder mesh, Vector3 foot, (float Radius, float Height)[] rings, ColorRamp tone,
        int sides = 14, Color? lid = null, bool smooth = false)
    {
        float low = rings.Min(static ring => ring.Height), tall = Math.Max(rings.Max(static ring => ring.Height) - low, 0.001f);
        for (int ring = 0; ring + 1 < rings.Length; ring++)
            for (int side = 0; side < sides; side++)
            {
                Vector3 a = At(ring, side), b = At(ring, side + 1), c = At(ring + 1, side + 1), d = At(ring + 1, side);
                Color from = Shade(ring), to = Shade(ring + 1);
                if (!smooth) mesh.Quad(b, a, d, c, from, to);
                else
                {
                    Vector3 na = Normal(ring, side), nb = Normal(ring, side + 1), nc = Normal(ring + 1, side + 1), nd = Normal(ring + 1, side);
                    mesh.Triangle(b, a, d, nb, na, nd, from, from, to).Triangle(b, d, c, nb, nd, nc, from, to, to);
                }
            }
        var top = foot + Vector3.UnitY * rings[^1].Height;
        if (rings[^1].Radius > 0.001f)
            for (int side = 0; side < sides; side++)
                mesh.Triangle(At(rings.Length - 1, side + 1), At(rings.Length - 1, side), top, lid ?? Shade(rings.Length - 1));
        return mesh;

        Vector3 At(int ring, int side) => foot + Ways.Around(side * MathF.Tau / sides, rings[ring].Radius, rings[ring].Height);
        Color Shade(int ring) => tone.At((rings[ring].Height - low) / tall);
        Vector3 Normal(int ring, int side)
        {
            var (before, after) = (rings[Math.Max(0, ring - 1)], rings[Math.Min(rings.Length - 1, ring + 1)]);
            var slope = Vector2.Normalize(new(after.Height - before.Height, before.Radius - after.Radius));
            return Ways.Around(side * MathF.Tau / sides, slope.X, slope.Y);
        }
    }

    /// Adds a round tube along points, such as a stem or a bar. Its radius goes from "thick" to "thin".
    public static MeshBuilder Tube(this MeshBuilder mesh, Vector3[] points, float thick, float thin, ColorRamp tone, int sides = 4)
    {
        for (int i = 0; i + 1 < points.Length; i++)
        {
            float a = i / (points.Length - 1f), b = (i + 1) / (points.Length - 1f);
            for (int side = 0; side < sides; side++)
            {
                var (pa, na) = At(i, side, a);
                var (pb, nb) = At(i, side + 1, a);
                var (pc, nc) = At(i + 1, side + 1, b);
                var (pd, nd) = At(i + 1, side, b);
                Color low = tone.At(a), high = tone.At(b);
                mesh.Triangle(pb, pa, pd, nb, na, nd, low, low, high).Triangle(pb, pd, pc, nb, nd, nc, low, high, high);
            }
        }
        return mesh;

        (Vector3 Point, Vector3 Normal) At(int i, int side, float t)
        {
            var along = Vector3.Normalize(points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)]);
            var aside = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX));
            float angle = side * MathF.Tau / sides;
            var away = aside * MathF.Cos(angle) + Vector3.Cross(along, aside) * MathF.Sin(angle);
            return (points[i] + away * float.Lerp(thick, thin, t), away);
        }
    }
}
