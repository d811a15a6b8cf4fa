using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Adds rough ellipsoids to a mesh, for tree crowns, bushes, stones, clouds and the bodies of animals.
static class Balls
{
    static readonly (Vector3[] Points, (int, int, int)[] Faces) rough = Sphere(0), fine = Sphere(1);

    /// Adds an ellipsoid with 80 facets, or with 20 if it is coarse. It catches the light almost like a smooth ball, but its facets still show; everything
    /// below "floor" is flattened.
    public static MeshBuilder Ball(
        this MeshBuilder mesh, Vector3 center, Vector3 radius, ColorRamp tone, Random random,
        bool coarse = false, float bumps = 0.14f, float floor = float.MinValue)
    {
        var (points, faces) = coarse ? rough : fine;
        var places = points.Select(point => point * (1 + random.Between(-bumps, bumps))).ToArray();
        foreach (var (a, b, c) in faces)
        {
            Vector3 pa = Place(a), pb = Place(b), pc = Place(c);
            var facet = Vector3.Normalize(Vector3.Cross(pb - pa, pc - pa));
            float shade = random.NextSingle() * 0.12f;
            mesh.Triangle(pa, pb, pc, Round(a), Round(b), Round(c), Shade(a), Shade(b), Shade(c));

            Vector3 Place(int i) => Vector3.Max(center + places[i] * radius, new(float.MinValue, floor, float.MinValue));
            Vector3 Round(int i) => Vector3.Normalize(points[i] / radius) * 0.7f + facet * 0.3f;
            Color Shade(int i) => tone.At(points[i].Y * 0.5f + 0.5f + shade);
        }
        return mesh;
    }

    /// Adds an ellipsoid of leaves that overlap like shingles over a dark core. Each leaf gets a slightly different normal and shade.
    public static MeshBuilder LeafyBall(this MeshBuilder mesh, Vector3 center, Vector3 radius, float leaf, ColorRamp tone, Random random)
    {
        mesh.Ball(center, radius * 0.9f, new(tone.At(-0.1f), tone.At(0.62f)), random, coarse: leaf > radius.X * 0.25f, bumps: 0.08f);
        int leaves = (int)Math.Clamp(15 * radius.X * radius.Y / (leaf * leaf), 16, 420);
        for (int i = 0; i < leaves; i++)
        {
            var away = Ways.SpreadOverBall(i, leaves);
            var along = Vector3.Normalize(
                Vector3.Cross(away, new(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f)) - new Vector3(0, 0.5f, 0));
            var across = Vector3.Normalize(Vector3.Cross(away, along)) * leaf * 0.4f;
            Vector3 foot = center + away * radius * 0.94f, tip = foot + along * leaf * 0.85f + away * leaf * random.Between(0.15f, 0.45f);
            Vector3 facing = Vector3.Normalize(away + along * random.Between(-0.1f, 0.5f));
            float shade = away.Y * 0.5f + 0.45f + random.Between(-0.1f, 0.28f);
            mesh.Triangle(foot - across, foot + across, tip, facing, facing, facing, tone.At(shade - 0.12f), tone.At(shade - 0.12f), tone.At(shade + 0.15f));
        }
        return mesh;
    }

    /// Returns an icosphere: an icosahedron whose faces are subdivided so many times.
    static (Vector3[], (int, int, int)[]) Sphere(int splits)
    {
        float g = (1 + MathF.Sqrt(5)) / 2;
        List<Vector3> points =
        [
            new(-1, g, 0), new(1, g, 0), new(-1, -g, 0), new(1, -g, 0), new(0, -1, g), new(0, 1, g),
            new(0, -1, -g), new(0, 1, -g), new(g, 0, -1), new(g, 0, 1), new(-g, 0, -1), new(-g, 0, 1),
        ];
        for (int i = 0; i < points.Count; i++) points[i] = Vector3.Normalize(points[i]);
        List<(int A, int B, int C)> faces =
        [
            (0, 11, 5), (0, 5, 1), (0, 1, 7), (0, 7, 10), (0, 10, 11), (1, 5, 9), (5, 11, 4), (11, 10, 2), (10, 7, 6), (7, 1, 8),
            (3, 9, 4), (3, 4, 2), (3, 2, 6), (3, 6, 8), (3, 8, 9), (4, 9, 5), (2, 4, 11), (6, 2, 10), (8, 6, 7), (9, 8, 1),
        ];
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
