using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Lawn, sand or snow as far as the garden reaches, with lighter and darker patches that flow into each other.
sealed record Ground(ColorRamp Tone) : MeshForm
{
    public float Reach { get; init; } = 26;

    /// Height of wind-blown waves in metres; 0 for flat ground.
    public float Waves { get; init; }

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        int cells = Waves > 0 ? 110 : 52;
        var mesh = parts[StandardMaterials.Plain];
        for (int x = 0; x < cells; x++)
            for (int z = 0; z < cells; z++)
            {
                Vector3 a = At(x, z), b = At(x + 1, z), c = At(x + 1, z + 1), d = At(x, z + 1);
                if (Waves > 0) mesh.Triangle(a, d, c, ColorAt(a), ColorAt(d), ColorAt(c)).Triangle(a, c, b, ColorAt(a), ColorAt(c), ColorAt(b));
                else mesh.Triangle(a, d, c, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, ColorAt(a), ColorAt(d), ColorAt(c))
                    .Triangle(a, c, b, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, ColorAt(a), ColorAt(c), ColorAt(b));
            }

        Vector3 At(int x, int z)
        {
            var at = new Vector3((x * 2f / cells - 1) * Reach, 0, (z * 2f / cells - 1) * Reach);
            return at with { Y = Waves * MathF.Sin(at.X * 1.1f + MathF.Sin(at.Z * 0.6f) * 2) * MathF.Sin(at.Z * 0.9f) };
        }
    }

    Color ColorAt(Vector3 at) =>
        Tone.At(0.5f + 0.5f * MathF.Sin(at.X * 0.9f + MathF.Sin(at.Z * 0.7f) * 1.7f) * MathF.Sin(at.Z * 0.8f + MathF.Cos(at.X * 0.5f) * 1.3f));
}
