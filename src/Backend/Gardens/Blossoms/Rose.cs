using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A full round blossom of few triangles, for bushes and climbers that have dozens of them.
sealed record Rose : Blossom
{
    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        for (int i = 0; i < 5; i++)
            mesh.Blade(
                Vector3.Zero, i * MathF.Tau / 5,
                new(1.05f, 1, float.Lerp(1.2f, 0.25f, open), -0.7f, 0.1f, 0.6f, Blunt: 1, Parts: 2), Petals.Lighten(0.12f));
        mesh.Ball(new(0, 0.35f, 0), new(0.62f, 0.5f, 0.62f), Petals, random, coarse: true)
            .Ball(new(0.06f, 0.68f, 0.05f), new(0.34f, 0.28f, 0.34f), new(Petals.Low, Petals.At(0.6f)), random, coarse: true);
    }
}
