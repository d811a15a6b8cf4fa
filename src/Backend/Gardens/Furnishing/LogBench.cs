using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Bench made of half a tree trunk, on two short logs.
sealed record LogBench : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        foreach (float side in (ReadOnlySpan<float>)[-0.48f, 0.48f])
            Log(mesh, new(side, 0.15f, -0.24f), new(side, 0.15f, 0.24f), 0.14f, whole: true);
        Log(mesh, new(-0.85f, 0.44f, 0), new(0.85f, 0.46f, 0), 0.21f, whole: false);
    }

    /// Adds a log with bark and rings, or half of one with its flat side up.
    static void Log(MeshBuilder mesh, Vector3 from, Vector3 to, float radius, bool whole)
    {
        const int Sides = 9;
        ColorRamp cut = "#C79A62 #F0CD98";
        Vector3 along = Vector3.Normalize(to - from), aside = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitY));
        Vector3 At(Vector3 end, int side)
        {
            float angle = side * (whole ? MathF.Tau : MathF.PI) / Sides;
            return end + aside * MathF.Cos(angle) * radius - Vector3.UnitY * MathF.Sin(angle) * radius * (whole ? 1 : 0.8f);
        }
        for (int i = 0; i < Sides; i++)
        {
            float light = i % 2 * 0.3f;
            mesh.Quad(At(from, i), At(to, i), At(to, i + 1), At(from, i + 1), MaterialColors.Bark.At(light), MaterialColors.Bark.At(light + 0.4f));
            foreach (var end in (ReadOnlySpan<Vector3>)[from, to]) mesh.Triangle(end, At(end, i), At(end, i + 1), cut.High, cut.Low, cut.Low);
        }
        if (!whole) mesh.Quad(At(from, 0), At(to, 0), At(to, Sides), At(from, Sides), cut.At(0.7f), cut.High);
    }
}
