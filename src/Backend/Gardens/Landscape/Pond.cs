using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Still water, lighter towards its banks.
sealed record Pond(float Wide, float Long) : MeshForm
{
    const int Cells = 30;

    static readonly Color deep = Color.Parse("#3E9DB6"), shallow = Color.Parse("#7FD0D2");

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Water];
        for (int x = 0; x < Cells; x++)
            for (int z = 0; z < Cells; z++)
            {
                Vector3 a = At(x, z), b = At(x + 1, z), c = At(x + 1, z + 1), d = At(x, z + 1), up = Vector3.UnitY;
                mesh.Triangle(a, d, c, up, up, up, Shade(a), Shade(d), Shade(c)).Triangle(a, c, b, up, up, up, Shade(a), Shade(c), Shade(b));
            }

        Vector3 At(int x, int z) => new((x * 2f / Cells - 1) * Wide / 2, 0, (z * 2f / Cells - 1) * Long / 2);
    }

    static Color Shade(Vector3 at) =>
        Color.Lerp(deep, shallow,
            Math.Clamp(MathF.Pow(MathF.Abs(at.X) / 3.2f, 2) + 0.25f * MathF.Sin(at.X * 1.7f + at.Z) * MathF.Sin(at.Z * 0.8f) + 0.12f, 0, 1));
}
