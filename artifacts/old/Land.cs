using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// The lawn, and what lies behind the hedge: hills, distant trees and clouds.
static class Land
{
    const float Reach = 26;

    public static readonly Material Sky = new("sky", Shader.Plain);

    /// A lawn with lighter and darker patches that flow into each other.
    public static Mesh Lawn()
    {
        const int Cells = 52;
        var mesh = new MeshBuilder();
        for (int x = 0; x < Cells; x++)
            for (int z = 0; z < Cells; z++)
            {
                Vector3 a = At(x, z), b = At(x + 1, z), c = At(x + 1, z + 1), d = At(x, z + 1);
                mesh.Triangle(a, d, c, ColorAt(a), ColorAt(d), ColorAt(c)).Triangle(a, c, b, ColorAt(a), ColorAt(c), ColorAt(b));
            }
        return mesh.Build("lawn");

        static Vector3 At(int x, int z) => new((x * 2f / Cells - 1) * Reach, 0, (z * 2f / Cells - 1) * Reach);
    }

    public static Color ColorAt(Vector3 at)
    {
        float patch = MathF.Sin(at.X * 0.9f + MathF.Sin(at.Z * 0.7f) * 1.7f) * MathF.Sin(at.Z * 0.8f + MathF.Cos(at.X * 0.5f) * 1.3f);
        return Color.Lerp(Palette.Lawn, Palette.LawnLight, 0.5f + patch * 0.5f);
    }

    /// One ridge of hills, striped with fields.
    public static Mesh Hills(int seed, float far, float height, Color low, Color high)
    {
        const int Columns = 60, Rows = 4;
        const float Width = 3.2f;
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (int i = 0; i < Columns; i++)
            for (int row = 0; row < Rows; row++)
            {
                float field = (i / 7 + row + seed) % 3 * 0.22f + random.NextSingle() * 0.05f;
                Vector3 a = At(i, row), b = At(i + 1, row), c = At(i + 1, row + 1), d = At(i, row + 1);
                var (near, back) = (Shade(row), Shade(row + 1));
                mesh.Quad(a, b, c, d, near, back);

                Color Shade(int at) => Color.Lerp(low, high, Math.Clamp(at / (float)Rows * 0.7f + field, 0, 1));
            }
        return mesh.Build($"hills {seed}");

        Vector3 At(int i, int row) => OnHills(seed, (i - Columns / 2) * Width, row / (float)Rows, far, height);
    }

    /// From the foot of a ridge, 0, to its top, 1. It is round towards the viewer, so that every ridge has a lit brow.
    public static Vector3 OnHills(int seed, float x, float t, float far, float height)
    {
        const float Depth = 14;
        float top = height * (0.7f + 0.22f * MathF.Sin(x * 0.055f + seed * 2.1f) + 0.12f * MathF.Sin(x * 0.13f + seed * 4.7f));
        return new(x, MathF.Sin(t * MathF.PI / 2) * top - 0.3f, far + Depth * (1 - t));
    }

    public static Mesh Cloud(int seed)
    {
        var random = new Random(seed);
        var mesh = new MeshBuilder();
        for (int i = 0; i < 7; i++)
        {
            float size = 1.5f + random.NextSingle() * 1.4f - MathF.Abs(i - 3) * 0.3f;
            mesh.Clump(new((i - 3) * 1.7f, size * 0.35f, random.NextSingle()), new(size * 1.25f, size * 0.72f, size), random, Palette.CloudShade, Palette.Cloud);
        }
        return mesh.Build($"cloud {seed}");
    }
}
