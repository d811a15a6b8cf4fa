using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Oval flower bed of raked earth with a border of stones.
sealed record Bed(float Wide, float Deep) : MeshForm
{
    public ColorRamp Edge { get; init; } = MaterialColors.Limestone;
    public ColorRamp Earth { get; init; } = MaterialColors.Soil;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        const int Furrows = 9, Parts = 14;
        for (int i = 0; i < Furrows * 2; i++)
            for (int part = 0; part < Parts; part++)
            {
                Vector3 a = On(i, part), b = On(i + 1, part), c = On(i + 1, part + 1), d = On(i, part + 1);
                mesh.Quad(a, b, c, d, Earth.At(i % 2 * 0.5f + random.Between(0, 0.2f)), Earth.At(i % 2 * 0.5f + random.Between(0.1f, 0.35f)));
            }
        float around = (Wide + Deep) * 1.57f;
        int stones = (int)(around / 0.2f);
        for (int i = 0; i < stones; i++)
        {
            float size = random.Between(0.085f, 0.115f);
            mesh.Ball(Rim((i + 0.5f) / stones) with { Y = size * 0.3f }, new(size * 1.1f, size * 0.75f, size), Edge, random, coarse: true, floor: 0);
        }

        Vector3 On(int furrow, int part)
        {
            float u = furrow / (Furrows * 2f) * 2 - 1, v = part / (float)Parts * 2 - 1, half = MathF.Sqrt(Math.Max(0, 1 - u * u));
            return new(u * Wide / 2, 0.035f + furrow % 2 * 0.03f, v * half * Deep / 2);
        }
    }

    Vector3 Rim(float t) => new(MathF.Cos(t * MathF.Tau) * Wide / 2, 0, MathF.Sin(t * MathF.Tau) * Deep / 2);
}
