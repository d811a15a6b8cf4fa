using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

enum Weave { Stripes, Diamonds, Rings, Border }

sealed record Rug(Weave Weave, params ColorRamp[] Yarn) : MeshForm
{
    public float Long { get; init; } = 1.8f;
    public float Wide { get; init; } = 1.2f;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        const int Columns = 36, Rows = 24;
        var mesh = parts[StandardMaterials.Cloth];
        if (Weave == Weave.Rings)
        {
            for (int ring = 0; ring < 13; ring++)
            {
                float near = ring * Wide / 26, far = (ring + 1) * Wide / 26;
                var tone = Yarn[ring / 2 % Yarn.Length];
                mesh.Lathe(default, [(far, 0.004f), (far - 0.01f, 0.022f), (near, 0.016f)], tone, 30, tone.High);
            }
            return;
        }
        for (int x = 0; x < Columns; x++)
            for (int z = 0; z < Rows; z++)
            {
                var tone = Yarn[Choose(x, z) % Yarn.Length];
                Vector3 At(int i, int j) => new((i / (float)Columns - 0.5f) * Long, 0.016f + 0.003f * ((i + j) % 2), (j / (float)Rows - 0.5f) * Wide);
                mesh.Quad(At(x, z), At(x + 1, z), At(x + 1, z + 1), At(x, z + 1), tone.At(random.Between(0.6f, 0.8f)), tone.High);
            }
        // Fringes at both ends.
        for (int i = 0; i < 48; i++)
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                float z = (i / 47f - 0.5f) * Wide * 0.98f;
                mesh.Triangle(
                    new(side * Long / 2, 0.014f, z - 0.008f), new(side * Long / 2, 0.014f, z + 0.008f),
                    new(side * (Long / 2 + 0.07f), 0.004f, z + random.Between(-0.01f, 0.01f)),
                    Color.Parse("#F4ECD8"));
            }

        int Choose(int i, int j)
        {
            int edge = Math.Min(Math.Min(i, Columns - 1 - i), Math.Min(j, Rows - 1 - j));
            return Weave switch
            {
                Weave.Stripes => i / 2 % 5 is 0 or 3 ? 1 : i / 2 % 5 == 1 ? 2 : 0,
                Weave.Border => edge is 1 or 2 or 4 ? 1 : 0,
                _ => edge < 2 ? 1 : (Math.Abs(i % 12 - 6) + Math.Abs(j % 12 - 6)) / 2 % 4,
            };
        }
    }
}
