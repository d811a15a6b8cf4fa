using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Ridge of hills behind a garden, with stripes of fields. Its slope curves towards the viewer, so that the light catches its brow.
sealed record Hills(float Far, float Height, ColorRamp Tone) : MeshForm
{
    const int Columns = 60, Rows = 4;
    const float Width = 3.6f, Depth = 14;

    public bool Fields { get; init; } = true;

    /// Height of peaks on the ridge, relative to its own; 0 for a smooth one.
    public float Rugged { get; init; }

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        for (int i = 0; i < Columns; i++)
            for (int row = 0; row < Rows; row++)
            {
                float field = Fields ? (i / 7 + row + Seed) % 3 * 0.22f : 0.2f, light = field + random.NextSingle() * 0.05f;
                parts[StandardMaterials.Plain].Quad(
                    At(i, row), At(i + 1, row), At(i + 1, row + 1), At(i, row + 1), Tone.At(row / (float)Rows * 0.7f + light),
                    Tone.At((row + 1) / (float)Rows * 0.7f + light));
            }

        Vector3 At(int i, int row) => On((i - Columns / 2) * Width, row / (float)Rows);
    }

    /// Returns a point on the slope, where t goes from 0 at its foot to 1 at the top.
    public Vector3 On(float x, float t)
    {
        float top = Height
            * (0.7f + 0.22f * MathF.Sin(x * 0.055f + Seed * 2.1f) + 0.12f * MathF.Sin(x * 0.13f + Seed * 4.7f)
                + Rugged * MathF.Abs(MathF.Sin(x * 0.21f + Seed) + 0.5f * MathF.Sin(x * 0.47f)));
        return new(x, MathF.Sin(t * MathF.PI / 2) * top - 0.3f, Far + Depth * (1 - t));
    }

    /// Returns the transforms of trees that stand in small woods on the slope.
    public IEnumerable<Matrix4x4> GetTreePlaces(int count, float size = 1)
    {
        var random = new Random(Seed);
        for (int i = 0; i < count; i++)
        {
            // Trees in the middle of the nearest ridge would look like stones, so they are moved aside below.
            float x = MathF.Floor(i / 7f) * 13 - 50 + Seed * 5 + random.NextSingle() * 7;
            float wide = size * random.Between(0.6f, 1.3f);
            yield return Matrix4x4.CreateRotationY(random.Between(0, MathF.Tau))
                * Matrix4x4.CreateScale(wide, wide * random.Between(0.85f, 1.35f), wide)
                * Matrix4x4.CreateTranslation(On(Far > -40 && MathF.Abs(x) < 14 ? x + 50 : x, random.Between(0.35f, 0.95f)));
        }
    }
}
