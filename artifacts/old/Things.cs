using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// What people bring into a garden.
static class Things
{
    public static Mesh Bench()
    {
        var mesh = new MeshBuilder();
        for (int i = 0; i < 4; i++) mesh.Box(new(0, 0.45f, -0.18f + i * 0.12f), new(1.5f, 0.04f, 0.1f), Palette.WoodDark, Palette.Wood);
        for (int i = 0; i < 4; i++) mesh.Box(new(0, 0.6f + i * 0.13f, -0.26f - i * 0.02f), new(1.5f, 0.09f, 0.035f), Palette.WoodDark, Palette.Wood);
        foreach (float side in (ReadOnlySpan<float>)[-0.68f, 0.68f])
            mesh.Box(new(side, 0.22f, 0.16f), new(0.08f, 0.44f, 0.08f), Palette.WoodDark, Palette.Wood)
                .Box(new(side, 0.5f, -0.27f), new(0.08f, 1.05f, 0.07f), Palette.WoodDark, Palette.Wood);
        return mesh.Build("bench");
    }

    /// A wooden frame full of soil.
    public static Mesh Bed(float width, float depth, float height = 0.34f)
    {
        const float Board = 0.07f;
        return new MeshBuilder()
            .Box(new(0, height / 2, depth / 2), new(width + Board, height, Board), Palette.WoodDark, Palette.Wood)
            .Box(new(0, height / 2, -depth / 2), new(width + Board, height, Board), Palette.WoodDark, Palette.Wood)
            .Box(new(width / 2, height / 2, 0), new(Board, height, depth), Palette.WoodDark, Palette.Wood)
            .Box(new(-width / 2, height / 2, 0), new(Board, height, depth), Palette.WoodDark, Palette.Wood)
            .Box(new(0, height * 0.4f, 0), new(width, height * 0.8f, depth), Palette.Soil, Palette.SoilLight)
            .Build("bed");
    }

    public static Mesh Pot(string name, Color low, Color high, float size = 0.6f) => new MeshBuilder()
        .Turned(Vector3.Zero, 14, [(size * 0.3f, 0), (size * 0.43f, size * 0.72f), (size * 0.52f, size * 0.73f), (size * 0.54f, size * 0.92f), (size * 0.46f, size * 0.92f), (size * 0.44f, size * 0.84f)], low, high, Palette.Soil)
        .Build(name);

    /// A flat stone to step on, a little proud of the lawn.
    public static Mesh Stone(int seed)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        const int Corners = 8;
        var rim = Enumerable.Range(0, Corners).Select(i =>
        {
            float angle = i * MathF.Tau / Corners, reach = 0.38f + random.NextSingle() * 0.08f;
            return new Vector3(MathF.Cos(angle) * reach * 1.15f, 0, MathF.Sin(angle) * reach * 0.8f);
        }).ToArray();
        for (int i = 0; i < Corners; i++)
        {
            Vector3 a = rim[i], b = rim[(i + 1) % Corners], up = Vector3.UnitY * 0.07f;
            mesh.Quad(b, a, a * 0.93f + up, b * 0.93f + up, Palette.StoneDark, Palette.Stone)
                .Triangle(b * 0.93f + up, a * 0.93f + up, up, Palette.Stone);
        }
        return mesh.Build($"stone {seed}");
    }
}
