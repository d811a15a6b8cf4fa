using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// A sailing boat at its mooring, sails furled and a light at the top.
sealed record Boat : MeshForm
{
    public ColorRamp Hull { get; init; } = "#8E2A24 #D85A48";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        Vector3[] rim =
        [
            new(-2.3f, 0.75f, 0), new(-1.4f, 0.6f, 0.62f), new(0.6f, 0.58f, 0.7f), new(2, 0.7f, 0.45f),
            new(2, 0.7f, -0.45f), new(0.6f, 0.58f, -0.7f), new(-1.4f, 0.6f, -0.62f),
        ];
        for (int i = 0; i < rim.Length; i++)
        {
            Vector3 a = rim[i], b = rim[(i + 1) % rim.Length];
            mesh.Quad(a with { Y = -0.1f, Z = a.Z * 0.6f }, b with { Y = -0.1f, Z = b.Z * 0.6f }, b, a, Hull.Low, Hull.High)
                .Triangle(a, b, new(0, 0.6f, 0), MaterialColors.Oak.High);
        }
        mesh.Plank(new(0.7f, 0.85f, 0), new(1.3f, 0.45f, 0.7f), "#C9C4B4 #FFFFFF")
            .Tube([new(-0.4f, 0.6f, 0), new(-0.4f, 5.6f, 0)], 0.055f, 0.03f, MaterialColors.Oak, 5)
            .Tube([new(1.4f, 1.5f, 0), new(-0.4f, 1.55f, 0)], 0.09f, 0.08f, "#E6E0D0 #FFFFFF", 5);
        foreach (float end in (ReadOnlySpan<float>)[-2.2f, 1.9f]) mesh.Tube([new(-0.4f, 5.4f, 0), new(end, 0.75f, 0)], 0.012f, 0.012f, MaterialColors.Iron, 3);
        parts[StandardMaterials.Flame].Ball(new(-0.4f, 5.7f, 0), new(0.09f), MaterialColors.Glow, random, coarse: true)
            .Plank(new(0.7f, 0.9f, 0.36f), new(0.9f, 0.16f, 0.02f), MaterialColors.Glow);
    }
}
