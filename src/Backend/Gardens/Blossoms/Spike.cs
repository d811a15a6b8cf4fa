using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A cone of small blossoms, broad below: lilac, butterfly bush, red hot poker.
sealed record Spike : Blossom
{
    public float Length { get; init; } = 2.4f;
    public int Count { get; init; } = 26;

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        mesh.Lathe(Vector3.Zero, [(0.4f, 0), (0.7f, Length * 0.2f), (0.4f, Length * 0.65f), (0, Length)], Petals, 6);
        for (int i = 0; i < Count; i++)
        {
            float t = (i + 0.5f) / Count, reach = MathF.Sin(0.5f + t * 2.5f) * 0.9f;
            var away = Ways.Around(i * Ways.GoldenAngle);
            new Star { Count = 4, Petals = new(Petals.At(0.2f), Petals.At(0.6f + t * 0.4f)), Size = 0.38f }
                .Put(mesh, away * reach + new Vector3(0, t * Length, 0), away + new Vector3(0, 0.5f, 0), random, Math.Max(open, 0.2f));
        }
    }
}
