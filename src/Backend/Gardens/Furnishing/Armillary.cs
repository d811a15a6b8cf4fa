using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Armillary sphere on a stone base: rings with an arrow through them.
sealed record Armillary : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        parts[StandardMaterials.Plain].Lathe(
            default, [(0.22f, 0), (0.22f, 0.1f), (0.14f, 0.16f), (0.12f, 0.46f), (0.18f, 0.54f), (0.18f, 0.6f)], MaterialColors.Limestone, 10);
        var copper = parts[StandardMaterials.Metal].Tube([new(0, 0.58f, 0), new(0, 0.72f, 0)], 0.03f, 0.022f, MaterialColors.Brass, 8);
        foreach (var angles in (ReadOnlySpan<Vector3>)[new(90, 0, 0), new(90, 90, 0), new(20, 30, 0), new(66, 45, 0)])
            copper.In(Ways.At(new(0, 1, 0), angles),
                static part => part.Tube(
                    [.. Enumerable.Range(0, 25).Select(static i => Ways.Around(i * MathF.Tau / 24, 0.28f))], 0.013f, 0.013f, MaterialColors.Brass, 5));
        copper.Tube([new(-0.3f, 0.72f, 0.12f), new(0.3f, 1.28f, -0.12f)], 0.009f, 0.009f, MaterialColors.Brass, 5)
            .Ball(new(0, 1, 0), new(0.05f), MaterialColors.Brass, random);
        copper.In(Ways.Facing(new(0.3f, 1.28f, -0.12f), new(0.6f, 0.56f, -0.24f)),
            static part => part.Lathe(default, [(0.035f, 0), (0, 0.09f)], MaterialColors.Brass, 6));
    }
}
