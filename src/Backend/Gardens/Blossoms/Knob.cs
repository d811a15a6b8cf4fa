using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Tiny blossom without visible petals, for dense spikes such as lavender and lupins.
sealed record Knob : Blossom
{
    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        Vector3 top = new(0, 1.5f, 0);
        for (int i = 0; i < 4; i++)
        {
            Vector3 a = Ways.Around(i * MathF.PI / 2, 1, 0.5f), b = Ways.Around((i + 1) * MathF.PI / 2, 1, 0.5f);
            mesh.Triangle(a, b, top, Petals.At(0.6f), Petals.At(0.6f), Petals.High).Triangle(b, a, Vector3.Zero, Petals.At(0.5f), Petals.At(0.5f), Petals.Low);
        }
    }

    protected override void BuildBud(MeshBuilder mesh, Random random) => Unfold(mesh, 0, random);
}
