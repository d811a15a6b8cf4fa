using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

enum Frame { Arch, Trellis, Obelisk, Wall }

/// Climbing plant together with its frame. On a wall it has none, and the wall lies at z = 0.
sealed record Climber : MeshForm
{
    public Frame On { get; init; }
    public ColorRamp Wood { get; init; } = "#DAD3C2 #FFFFFF";
    public float Height { get; init; } = 2.3f;
    public float Wide { get; init; } = 0.85f;
    public ColorRamp Leaves { get; init; } = "#2F7A36 #93D05A";
    public float Leaf { get; init; } = 0.08f;
    public float Dense { get; init; } = 1;
    public Blossom? Blossom { get; init; }
    public int Count { get; init; } = 70;

    /// Blossoms that hang down, as those of wisteria do.
    public bool Hangs { get; init; }

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        Vector3[][] ways = [.. Bars()];
        if (On != Frame.Wall) Build(parts[StandardMaterials.Plain], ways);
        var mesh = parts[StandardMaterials.Leaf];
        int clouds = (int)(Dense * (On == Frame.Arch ? 66 : 46));
        for (int i = 0; i < clouds; i++)
        {
            float size = Leaf * random.Between(1.3f, 2);
            var at = Vector3.Max(RandomPoint(ways, i, random), new(float.MinValue, size * 1.3f, float.MinValue));
            mesh.LeafyBall(at, new(size, size, size * 0.8f), Leaf, new(Leaves.At(at.Y / Height * 0.3f), Leaves.At(0.6f + at.Y / Height * 0.4f)), random);
        }
        for (int i = 0; i < Count && Blossom is not null; i++)
        {
            var at = Vector3.Max(RandomPoint(ways, i, random), new(float.MinValue, Hangs ? 0.5f : 0.2f, float.MinValue));
            var away = On == Frame.Wall
                ? new(random.Between(-0.4f, 0.4f), 0.2f, 1)
                : Vector3.Normalize(at - new Vector3(0, at.Y * 0.75f, 0)) + new Vector3(0, 0, i % 3 == 2 ? -0.8f : 0.9f);
            if (Hangs) away = new(away.X * 0.12f, -1, away.Z * 0.12f);
            Blossom.Put(mesh, at + away * Leaf * (Hangs ? 0.8f : 1.9f), away, random, i % 8 == 7 ? 0.4f : 1, random.Between(0.8f, 1.15f));
        }
    }

    Vector3 RandomPoint(Vector3[][] ways, int i, Random random)
    {
        var way = ways[i % ways.Length];
        float t = i * 0.618034f % 1, loose = Leaf * 1.5f;
        return Ways.On(way, t)
            + new Vector3(
                random.Between(-loose, loose), random.Between(-loose, loose),
                On == Frame.Wall ? random.Between(0.02f, loose) : random.Between(-loose, loose));
    }

    IEnumerable<Vector3[]> Bars()
    {
        switch (On)
        {
            case Frame.Arch:
                foreach (float z in new[] { -0.2f, 0.2f })
                    yield return [.. Enumerable.Range(0, 25).Select(i => PointOnArch(i / 24f, z))];
                break;
            case Frame.Trellis:
                for (int i = 0; i < 5; i++)
                    yield return [new((i - 2) * Wide * 0.24f, 0, 0), new((i - 2) * Wide * 0.42f, Height * (1 - MathF.Abs(i - 2) * 0.07f), 0)];
                break;
            case Frame.Obelisk:
                for (int i = 0; i < 4; i++)
                    yield return [Ways.Around(i * MathF.PI / 2 + 0.78f, Wide * 0.42f), Ways.Around(i * MathF.PI / 2 + 0.78f, 0.06f, Height)];
                break;
            default:
                for (int i = 0; i < 7; i++)
                {
                    float aside = (i - 3) / 3f;
                    yield return Ways.Arc(
                        new(aside * 0.12f, 0, 0), new(aside * Wide * 0.4f, Height * 0.5f, 0),
                        new(aside * Wide, Height * (1 - aside * aside * 0.35f), 0), 6);
                }
                break;
        }
    }

    /// Returns a point on the arch: t goes from 0 to 1 up one post, round the bow and down the other post.
    Vector3 PointOnArch(float t, float z)
    {
        float post = Height - Wide, at = t * (post * 2 + Wide * MathF.PI);
        if (at < post) return new(-Wide, at, z);
        if (at > post + Wide * MathF.PI) return new(Wide, Math.Max(0, post * 2 + Wide * MathF.PI - at), z);
        float angle = (at - post) / Wide;
        return new(-MathF.Cos(angle) * Wide, post + MathF.Sin(angle) * Wide, z);
    }

    void Build(MeshBuilder mesh, Vector3[][] ways)
    {
        foreach (var way in ways) mesh.Tube(way, 0.026f, On == Frame.Arch ? 0.026f : 0.02f, Wood, 5);
        for (int rung = 1; rung < (On == Frame.Arch ? 17 : 5); rung++)
        {
            float t = rung / (On == Frame.Arch ? 17f : 5);
            Vector3[] at = [.. ways.Select(way => Ways.On(way, t))];
            if (On == Frame.Obelisk) at = [.. at, at[0]];
            mesh.Tube(at, 0.013f, 0.013f, Wood, 4);
        }
        if (On == Frame.Obelisk) mesh.Ball(new(0, Height + 0.05f, 0), new(0.075f), Wood, new(1));
    }
}
