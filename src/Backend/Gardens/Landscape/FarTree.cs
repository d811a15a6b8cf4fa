using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// So far away that a few facets will do.
sealed record FarTree(Tone Tone) : Solid
{
    public override void Shape(Sculpture work, Random random)
    {
        var mesh = work[Surfaces.Plain].Tube([new(0, -0.2f, 0), new(0, 0.9f, 0)], 0.13f, 0.09f, Substances.Bark);
        for (int i = 0; i < 5; i++) mesh.Ball(new Vector3(0, 1.55f, 0) + Ways.OverBall(i, 5) * new Vector3(0.5f, 0.5f, 0.3f), new Vector3(0.56f, 0.46f, 0.5f),
            new(Tone.Low, Tone.At(0.65f + i % 2 * 0.35f)), random, coarse: true);
    }
}
