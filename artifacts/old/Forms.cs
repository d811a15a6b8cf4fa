using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// The few forms that plants, pots and furniture are put together from.
static class Forms
{
    /// Turning by this much from one leaf or branch to the next never puts two above each other.
    public const float GoldenAngle = 2.39996f;

    static readonly (Vector3[] Points, (int, int, int)[] Faces) roughSphere = Sphere(0), sphere = Sphere(1);

    /// A rough ball of leaves: it catches the light like a ball, but shows its facets. Dark below, light above.
    public static MeshBuilder Clump(this MeshBuilder mesh, Vector3 center, Vector3 radius, Random random, Color low, Color high, bool rough = false)
    {
        var (points, faces) = rough ? roughSphere : sphere;
        var places = points.Select(point => point * (0.86f + random.NextSingle() * 0.28f)).ToArray();
        foreach (var (a, b, c) in faces)
        {
            Vector3 pa = center + places[a] * radius, pb = center + places[b] * radius, pc = center + places[c] * radius;
            var facet = Vector3.Normalize(Vector3.Cross(pb - pa, pc - pa));
            float shade = random.NextSingle() * 0.12f;
            mesh.Triangle(pa, pb, pc, Round(a), Round(b), Round(c), Shade(a), Shade(b), Shade(c));

            Vector3 Round(int i) => Vector3.Normalize(points[i]) * 0.7f + facet * 0.3f;
            Color Shade(int i) => Color.Lerp(low, high, Math.Clamp(points[i].Y * 0.5f + 0.5f + shade, 0, 1));
        }
        return mesh;
    }

    /// A rough ball with small leaves all over it, which break up its outline and catch the light together.
    public static MeshBuilder Leafy(this MeshBuilder mesh, Vector3 center, Vector3 radius, float leaf, Random random, Color low, Color high)
    {
        mesh.Clump(center, radius * 0.92f, random, low, high);
        int leaves = (int)Math.Clamp(9 * radius.X * radius.Y / (leaf * leaf), 12, 240);
        for (int i = 0; i < leaves; i++)
        {
            float y = 1 - (i + random.NextSingle()) * 2 / leaves, aside = MathF.Sqrt(Math.Max(0, 1 - y * y)), angle = i * GoldenAngle;
            var away = new Vector3(MathF.Cos(angle) * aside, y, MathF.Sin(angle) * aside);
            var along = Vector3.Normalize(Vector3.Cross(away, new(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f)));
            var across = Vector3.Cross(away, along) * leaf * 0.42f;
            Vector3 foot = center + away * radius * 0.9f, tip = foot + (along * 0.9f + away * 0.42f) * leaf;
            var color = Color.Lerp(low, high, Math.Clamp(y * 0.5f + 0.55f + random.NextSingle() * 0.2f, 0, 1));
            mesh.Triangle(foot - across, foot + across, tip, away, away, away, color, color, Color.Lerp(color, high, 0.5f));
        }
        return mesh;
    }

    public static MeshBuilder Stem(this MeshBuilder mesh, Vector3 foot, Vector3 head, float thick)
    {
        Vector3 side = new(thick, 0, 0), other = new(0, 0, thick);
        return mesh.Quad(foot - side, foot + side, head + side, head - side, Palette.LeafDark, Palette.Leaf)
            .Quad(foot - other, foot + other, head + other, head - other, Palette.LeafDark, Palette.Leaf);
    }

    /// Rings of (radius, height), from the foot upwards, closed at the top.
    public static MeshBuilder Turned(this MeshBuilder mesh, Vector3 foot, int sides, (float Radius, float Height)[] rings, Color low, Color high, Color? lid = null)
    {
        float tall = rings[^1].Height;
        for (int ring = 0; ring + 1 < rings.Length; ring++)
            for (int side = 0; side < sides; side++)
            {
                Vector3 a = At(ring, side), b = At(ring, side + 1), c = At(ring + 1, side + 1), d = At(ring + 1, side);
                mesh.Quad(b, a, d, c, Shade(ring), Shade(ring + 1));
            }
        var top = foot + Vector3.UnitY * tall;
        for (int side = 0; side < sides; side++) mesh.Triangle(At(rings.Length - 1, side + 1), At(rings.Length - 1, side), top, lid ?? high);
        return mesh;

        Vector3 At(int ring, int side)
        {
            float angle = side * MathF.Tau / sides;
            return foot + new Vector3(MathF.Cos(angle) * rings[ring].Radius, rings[ring].Height, MathF.Sin(angle) * rings[ring].Radius);
        }
        Color Shade(int ring) => Color.Lerp(low, high, rings[ring].Height / Math.Max(tall, 0.001f));
    }

    /// A leaf or blade that bends over: broad in the middle, pointed at its tip, folded along its rib.
    public static MeshBuilder Leaf(this MeshBuilder mesh, Vector3 foot, float angle, float length, float width, float bend, Color low, Color high)
    {
        var away = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
        var across = new Vector3(-away.Z, 0, away.X) * width / 2;
        Vector3 middle = foot + away * length * bend * 0.35f + Vector3.UnitY * length * 0.55f, tip = foot + away * length * bend + Vector3.UnitY * length * (1 - bend * bend * 0.4f);
        var rib = middle - away * width * 0.18f;
        var half = Color.Lerp(low, high, 0.6f);
        return mesh
            .Triangle(foot, rib, middle + across, low, half, half).Triangle(foot, middle - across, rib, low, half, half)
            .Triangle(rib, tip, middle + across, half, high, half).Triangle(rib, middle - across, tip, half, half, high);
    }

    public static MeshBuilder Flower(this MeshBuilder mesh, Vector3 head, float size, int petals, Color color, Random random, float lean = 0.6f)
    {
        float turn = random.NextSingle() * MathF.Tau;
        for (int i = 0; i < petals; i++)
        {
            float angle = turn + i * MathF.Tau / petals, half = MathF.PI / petals * 0.95f;
            Vector3 left = head + Around(angle - half) * size * 0.72f, right = head + Around(angle + half) * size * 0.72f, tip = head + Around(angle) * size + Vector3.UnitY * size * 0.12f;
            mesh.Triangle(head, tip, left, Color.Lerp(color, Palette.Centre, 0.25f), color, color).Triangle(head, right, tip, Color.Lerp(color, Palette.Centre, 0.25f), color, color);
        }
        return mesh.Clump(head + Vector3.UnitY * size * 0.1f, new(size * 0.3f, size * 0.22f, size * 0.3f), random, Color.Lerp(Palette.Centre, Palette.WoodDark, 0.3f), Palette.Centre, rough: true);

        // Heads turn to the sun, which stands behind the visitor.
        Vector3 Around(float angle) => new(MathF.Cos(angle), 0.18f - MathF.Sin(angle) * lean, MathF.Sin(angle) * 0.85f);
    }

    /// An icosahedron whose faces were split so many times.
    static (Vector3[], (int, int, int)[]) Sphere(int splits)
    {
        float g = (1 + MathF.Sqrt(5)) / 2;
        List<Vector3> points = [new(-1, g, 0), new(1, g, 0), new(-1, -g, 0), new(1, -g, 0), new(0, -1, g), new(0, 1, g), new(0, -1, -g), new(0, 1, -g), new(g, 0, -1), new(g, 0, 1), new(-g, 0, -1), new(-g, 0, 1)];
        for (int i = 0; i < points.Count; i++) points[i] = Vector3.Normalize(points[i]);
        List<(int A, int B, int C)> faces = [(0, 11, 5), (0, 5, 1), (0, 1, 7), (0, 7, 10), (0, 10, 11), (1, 5, 9), (5, 11, 4), (11, 10, 2), (10, 7, 6), (7, 1, 8), (3, 9, 4), (3, 4, 2), (3, 2, 6), (3, 6, 8), (3, 8, 9), (4, 9, 5), (2, 4, 11), (6, 2, 10), (8, 6, 7), (9, 8, 1)];
        for (int split = 0; split < splits; split++)
        {
            var middles = new Dictionary<(int, int), int>();
            faces = [.. faces.SelectMany(face =>
            {
                int ab = Middle(face.A, face.B), bc = Middle(face.B, face.C), ca = Middle(face.C, face.A);
                return new[] { (face.A, ab, ca), (face.B, bc, ab), (face.C, ca, bc), (ab, bc, ca) };
            })];
            int Middle(int a, int b)
            {
                var edge = (Math.Min(a, b), Math.Max(a, b));
                if (middles.TryGetValue(edge, out int known)) return known;
                points.Add(Vector3.Normalize(points[a] + points[b]));
                return middles[edge] = points.Count - 1;
            }
        }
        return ([.. points], [.. faces]);
    }
}
