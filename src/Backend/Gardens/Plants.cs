using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

static class Plants
{
    /// A trunk that leans a little under a crown of rough balls.
    public static Mesh Tree(int seed, Color low, Color high, float height = 5)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        float trunk = height * 0.52f, thick = height * 0.045f;
        mesh.Turned(Vector3.Zero, 7, [(thick * 1.35f, 0), (thick, trunk * 0.3f), (thick * 0.75f, trunk), (thick * 0.4f, trunk * 1.25f)], Palette.Bark, Palette.BarkLight);
        float crown = height * 0.3f;
        int balls = 9 + random.Next(6);
        for (int i = 0; i < balls; i++)
        {
            float angle = i * 2.39996f, up = (i + 0.5f) / balls, out_ = MathF.Sin(up * MathF.PI) * crown * 0.75f;
            var at = new Vector3(MathF.Cos(angle) * out_, trunk + crown * (0.35f + up * 1.25f), MathF.Sin(angle) * out_);
            float size = crown * (0.48f + random.NextSingle() * 0.22f);
            mesh.Clump(at, new(size, size * 0.88f, size), random, Color.Lerp(low, high, up * 0.6f), Color.Lerp(low, high, 0.4f + up * 0.6f));
        }
        return mesh.Build($"tree {seed}");
    }

    public static Mesh Bush(int seed, Color low, Color high, float size = 0.6f)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (int i = 0; i < 6; i++)
        {
            float angle = i * 2.39996f, out_ = i == 0 ? 0 : size * 0.5f, one = size * (0.5f + random.NextSingle() * 0.2f);
            mesh.Clump(new(MathF.Cos(angle) * out_, one * 0.8f + (i == 0 ? size * 0.35f : 0), MathF.Sin(angle) * out_), new(one), random, low, high);
        }
        return mesh.Build($"bush {seed}");
    }

    public static Mesh Hedge(int seed, float length)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (float x = -length / 2; x < length / 2; x += 0.75f)
        {
            float size = 0.75f + random.NextSingle() * 0.3f;
            mesh.Clump(new(x, size * 0.75f, random.NextSingle() * 0.4f), new(size, size, size * 0.9f), random, Color.Lerp(Palette.Hedge, Palette.LeafDark, random.NextSingle() * 0.3f), Palette.Mix(Palette.Hedge, Palette.Leaf, 0.45f + random.NextSingle() * 0.2f));
        }
        return mesh.Build($"hedge {seed}");
    }

    /// Flowers on stems among their leaves, spread over an area.
    public static Mesh Flowers(int seed, int count, Vector2 area, float height = 0.55f)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (int i = 0; i < count; i++)
        {
            var foot = new Vector3((random.NextSingle() - 0.5f) * area.X, 0, (random.NextSingle() - 0.5f) * area.Y);
            for (int leaf = 0; leaf < 5; leaf++)
                mesh.Leaf(foot, random.NextSingle() * MathF.Tau, height * (0.5f + random.NextSingle() * 0.25f), height * 0.17f, 0.35f, Palette.LeafDark, Palette.LeafLight);
            float tall = height * (0.85f + random.NextSingle() * 0.35f);
            var head = foot + new Vector3((random.NextSingle() - 0.5f) * 0.1f, tall, (random.NextSingle() - 0.5f) * 0.1f);
            var side = new Vector3(0.008f, 0, 0.006f);
            mesh.Quad(foot - side, foot + side, head + side, head - side, Palette.LeafDark, Palette.Leaf);
            mesh.Flower(head, height * 0.17f, 6, Palette.Petals[random.Next(Palette.Petals.Length)], random);
        }
        return mesh.Build($"flowers {seed}");
    }

    /// Broad pointed leaves from one heart.
    public static Mesh Hosta(int seed, float size = 0.8f)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (int i = 0; i < 22; i++)
        {
            float inner = i / 22f;
            mesh.Leaf(Vector3.Zero, i * 2.39996f, size * (0.75f + random.NextSingle() * 0.25f), size * 0.24f, 0.25f + inner * 0.6f, Palette.Leaf, Color.Lerp(Palette.LeafLight, Palette.Centre, 0.12f));
        }
        return mesh.Build($"hosta {seed}");
    }

    public static Mesh Blade(int seed)
    {
        var random = new Random(seed);
        return new MeshBuilder().Leaf(Vector3.Zero, random.NextSingle() * MathF.Tau, 0.12f, 0.03f, 0.45f, Palette.Lawn, Palette.Blade).Build($"blade {seed}");
    }
}
