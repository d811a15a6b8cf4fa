using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// One ridge behind the garden, striped with fields, round towards the viewer, so that it has a lit brow.
sealed record Hills(float Far, float Height, Tone Tone) : Solid
{
    const int Columns = 60, Rows = 4;
    const float Width = 3.6f, Depth = 14;

    public bool Fields { get; init; } = true;

    /// Peaks instead of brows.
    public float Rugged { get; init; }

    public override void Shape(Sculpture work, Random random)
    {
        for (int i = 0; i < Columns; i++)
            for (int row = 0; row < Rows; row++)
            {
                float field = Fields ? (i / 7 + row + Seed) % 3 * 0.22f : 0.2f, light = field + random.NextSingle() * 0.05f;
                work[Surfaces.Plain].Quad(
                    At(i, row), At(i + 1, row), At(i + 1, row + 1), At(i, row + 1), Tone.At(row / (float)Rows * 0.7f + light),
                    Tone.At((row + 1) / (float)Rows * 0.7f + light));
            }

        Vector3 At(int i, int row) => On((i - Columns / 2) * Width, row / (float)Rows);
    }

    /// From the foot of the ridge, 0, to its top, 1.
    public Vector3 On(float x, float t)
    {
        float top = Height
            * (0.7f + 0.22f * MathF.Sin(x * 0.055f + Seed * 2.1f) + 0.12f * MathF.Sin(x * 0.13f + Seed * 4.7f)
                + Rugged * MathF.Abs(MathF.Sin(x * 0.21f + Seed) + 0.5f * MathF.Sin(x * 0.47f)));
        return new(x, MathF.Sin(t * MathF.PI / 2) * top - 0.3f, Far + Depth * (1 - t));
    }

    /// Places for small woods.
    public IEnumerable<Matrix4x4> Woods(int count, float size = 1)
    {
        var random = new Random(Seed);
        for (int i = 0; i < count; i++)
        {
            // None in the middle of the nearest ridge, where it would look like a stone.
            float x = MathF.Floor(i / 7f) * 13 - 50 + Seed * 5 + random.NextSingle() * 7;
            float wide = size * random.Between(0.6f, 1.3f);
            yield return Matrix4x4.CreateRotationY(random.Between(0, MathF.Tau))
                * Matrix4x4.CreateScale(wide, wide * random.Between(0.85f, 1.35f), wide)
                * Matrix4x4.CreateTranslation(On(Far > -40 && MathF.Abs(x) < 14 ? x + 50 : x, random.Between(0.35f, 0.95f)));
        }
    }
}
