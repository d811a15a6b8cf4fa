using System.Numerics;
using Stage;
using static Hollyrest.Backend.Gardens.Forms;

namespace Hollyrest.Backend.Gardens;

static class Plants
{
    /// A trunk that forks under a crown of leafy balls, light on top and dark inside.
    public static Mesh Tree(int seed, Color low, Color high, float height = 5)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        float trunk = height * 0.5f, thick = height * 0.04f, crown = height * 0.3f;
        mesh.Turned(Vector3.Zero, 8, [(thick * 1.7f, 0), (thick * 1.15f, trunk * 0.12f), (thick * 0.9f, trunk * 0.6f), (thick * 0.6f, trunk * 1.2f)], Palette.Bark, Palette.BarkLight);
        const int Balls = 22;
        for (int i = 0; i < Balls; i++)
        {
            float up = (i + 0.5f) / Balls, aside = MathF.Sin(MathF.Pow(up, 0.8f) * MathF.PI) * crown * (0.8f + random.NextSingle() * 0.2f);
            var at = new Vector3(MathF.Cos(i * GoldenAngle) * aside, trunk + crown * (0.25f + up * 1.5f), MathF.Sin(i * GoldenAngle) * aside);
            float size = crown * (0.34f + random.NextSingle() * 0.16f);
            mesh.Leafy(at, new(size, size * 0.85f, size), height * 0.027f, random, Color.Lerp(low, high, up * 0.45f), Color.Lerp(low, high, 0.45f + up * 0.55f));
        }
        return mesh.Build($"tree {seed}");
    }

    /// So far away that a few facets will do.
    public static Mesh DistantTree(int seed)
    {
        var random = new Random(seed);
        return new MeshBuilder()
            .Clump(new(0, 0.9f, 0), new(0.85f, 0.75f, 0.8f), random, Palette.HedgeDark, Palette.Leaf)
            .Clump(new(0.4f, 1.6f, 0.1f), new(0.6f, 0.55f, 0.6f), random, Palette.Hedge, Palette.LeafLight, rough: true)
            .Build($"distant tree {seed}");
    }

    public static Mesh Bush(int seed, Color low, Color high, float size = 0.6f)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (int i = 0; i < 9; i++)
        {
            float aside = i == 0 ? 0 : size * (0.4f + random.NextSingle() * 0.2f), one = size * (0.38f + random.NextSingle() * 0.14f);
            mesh.Leafy(new(MathF.Cos(i * GoldenAngle) * aside, one * 0.8f + (1 - aside / size) * size * 0.45f, MathF.Sin(i * GoldenAngle) * aside), new(one), size * 0.11f, random, low, high);
        }
        return mesh.Build($"bush {seed}");
    }

    /// Many small clumps in a row, like one that is cut every spring and has grown since.
    public static Mesh Hedge(int seed, float length, float height = 1.5f)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (int i = 0; i < length * 6; i++)
        {
            float up = i * 0.618f % 1, size = 0.27f + random.NextSingle() * 0.2f;
            var at = new Vector3((i / (length * 6) - 0.5f) * length, 0.15f + up * (height - 0.3f) + random.NextSingle() * 0.12f, random.NextSingle() * 0.25f - up * 0.2f);
            mesh.Leafy(at, new(size * 1.15f, size, size), 0.1f, random, Color.Lerp(Palette.HedgeDark, Palette.Hedge, up * 0.7f), Color.Lerp(Palette.Hedge, Palette.Leaf, 0.1f + up * 0.5f));
        }
        return mesh.Build($"hedge {seed}");
    }

    /// Flowers on stems among their leaves, spread over an area.
    public static Mesh Flowers(int seed, int count, Vector2 area, float height = 0.5f, params Color[] colors)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        if (colors.Length == 0) colors = Palette.Petals;
        for (int i = 0; i < count; i++)
        {
            // On a loose grid: no gaps, no rows.
            float along = (i + 0.5f) / count, across = i * 0.618f % 1;
            var foot = new Vector3((along - 0.5f) * area.X + (random.NextSingle() - 0.5f) * 0.08f, 0, (across - 0.5f) * area.Y);
            for (int leaf = 0; leaf < 6; leaf++)
                mesh.Leaf(foot, leaf * GoldenAngle + i, height * (0.5f + random.NextSingle() * 0.25f), height * 0.18f, 0.4f, Palette.LeafDark, Palette.LeafLight);
            float tall = height * (0.85f + random.NextSingle() * 0.4f);
            var head = foot + new Vector3((random.NextSingle() - 0.5f) * 0.1f, tall, (random.NextSingle() - 0.3f) * 0.1f);
            mesh.Stem(foot, head, height * 0.018f).Flower(head, height * (0.2f + random.NextSingle() * 0.06f), 7, colors[random.Next(colors.Length)], random);
        }
        return mesh.Build($"flowers {seed}");
    }

    /// Upright spikes of small blossoms.
    public static Mesh Lavender(int seed, int count = 26, float spread = 0.3f, float height = 0.55f)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (int i = 0; i < count; i++)
        {
            float aside = MathF.Sqrt((i + 0.5f) / count) * spread;
            var away = new Vector3(MathF.Cos(i * GoldenAngle), 0, MathF.Sin(i * GoldenAngle)) * aside;
            var head = away * 1.6f + Vector3.UnitY * height * (0.75f + random.NextSingle() * 0.35f);
            mesh.Stem(away * 0.5f, head, 0.006f).Leaf(away * 0.4f, i * GoldenAngle, height * 0.55f, 0.035f, 0.45f, Palette.LeafDark, Palette.LeafLight);
            for (int ring = 0; ring < 4; ring++)
                mesh.Clump(head - Vector3.Normalize(head - away * 0.5f) * ring * 0.042f, new Vector3(0.021f + ring * 0.004f), random, Palette.LavenderDark, Palette.Lavender, rough: true);
        }
        return mesh.Build($"lavender {seed}");
    }

    /// Broad pointed leaves from one heart.
    public static Mesh Hosta(int seed, float size = 0.8f)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        const int Leaves = 26;
        for (int i = 0; i < Leaves; i++)
        {
            float inner = i / (float)Leaves;
            mesh.Leaf(Vector3.Zero, i * GoldenAngle, size * (0.75f + random.NextSingle() * 0.25f), size * 0.22f, 0.75f - inner * 0.6f, Palette.Leaf, Color.Lerp(Palette.LeafLight, Palette.Centre, 0.12f));
        }
        return mesh.Build($"hosta {seed}");
    }

    /// A few bent blades. They are lit like the lawn that they stand in, so that only their tips stand out.
    public static Mesh Tuft(int seed, float height = 0.11f)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (int i = 0; i < 5; i++)
        {
            float angle = i * GoldenAngle + random.NextSingle(), tall = height * (0.6f + random.NextSingle() * 0.5f), wide = height * 0.11f;
            var away = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            var across = new Vector3(-away.Z, 0, away.X) * wide;
            Vector3 foot = away * 0.02f, middle = foot + away * tall * 0.18f + Vector3.UnitY * tall * 0.6f, tip = foot + away * tall * 0.6f + Vector3.UnitY * tall;
            Blade(foot - across, foot + across, middle + across * 0.8f, Palette.Lawn, Palette.Lawn, Palette.Blade);
            Blade(foot - across, middle + across * 0.8f, middle - across * 0.8f, Palette.Lawn, Palette.Blade, Palette.Blade);
            Blade(middle - across * 0.8f, middle + across * 0.8f, tip, Palette.Blade, Palette.Blade, Palette.BladeTip);
        }
        return mesh.Build($"tuft {seed}");

        void Blade(Vector3 a, Vector3 b, Vector3 c, Color colorA, Color colorB, Color colorC) =>
            mesh.Triangle(a, b, c, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, colorA, colorB, colorC);
    }

    /// The small white ones that come up in every lawn.
    public static Mesh Daisy()
    {
        var random = new Random(3);
        var head = new Vector3(0.01f, 0.1f, 0.015f);
        return new MeshBuilder().Stem(Vector3.Zero, head, 0.004f).Flower(head, 0.032f, 8, Color.White, random, lean: 0.1f).Build("daisy");
    }
}
