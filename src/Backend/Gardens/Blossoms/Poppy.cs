using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A few broad petals like paper: poppies, hibiscus, rockroses.
sealed record Poppy : Blossom
{
    public int Count { get; init; } = 5;
    public ColorRamp Heart { get; init; } = "#4B5E33 #A8C070";
    public ColorRamp Stain { get; init; } = "#3B2A3A";

    /// Length of the pistil relative to the petals, for hibiscus; 0 for a heart with stamens.
    public float Pistil { get; init; }

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        for (int i = 0; i < Count; i++)
            mesh.Blade(
                new(0, i % 2 * 0.03f, 0), i * MathF.Tau / Count,
                new(1.1f, 1.3f, float.Lerp(1.3f, 0.22f, open) + i % 2 * 0.12f, -0.7f, 0.16f, 0.66f, Blunt: 0.8f),
                new(Color.Lerp(Petals.Low, Stain.High, 0.3f), Petals.High));
        if (Pistil == 0) mesh.Ball(new(0, 0.2f, 0), new(0.2f, 0.2f, 0.2f), Heart, random, coarse: true);
        else
            mesh.Tube([Vector3.Zero, new(0.05f, Pistil * 0.6f, 0.1f), new(0.1f, Pistil, 0.3f)], 0.06f, 0.04f, Petals)
                .Ball(new(0.1f, Pistil, 0.3f), new(0.1f), Pollen, random, coarse: true);
        if (Pistil == 0)
            for (int i = 0; i < 9; i++) mesh.Ball(Ways.Around(i * MathF.Tau / 9, 0.32f, 0.2f), new(0.05f), Stain, random, coarse: true);
    }
}
