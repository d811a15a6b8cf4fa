using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Three petals stand, three fall, each with a stripe of another colour.
sealed record Iris : Blossom
{
    public ColorRamp Falls { get; init; } = "#F2C33A #FFF0B0";

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        for (int i = 0; i < 3; i++)
        {
            float angle = i * MathF.Tau / 3;
            mesh.Blade(Vector3.Zero, angle, new(1.5f, 0.85f, float.Lerp(1.4f, 0.7f, open), 2.2f * open, 0.14f, 0.66f, Blunt: 0.6f), new(Falls.High, Petals.Low))
                .Blade(Vector3.Zero, angle + MathF.PI / 3, new(1.15f, 0.75f, 1.2f, -0.55f, 0.2f, 0.6f, Blunt: 0.5f), Petals);
        }
    }
}
