using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Ball or dome of small blossoms: alliums, hydrangeas, geraniums, clover.
sealed record Globe : Blossom
{
    public int Count { get; init; } = 60;
    public int Lobes { get; init; } = 4;
    public float Floret { get; init; } = 0.26f;

    /// Share of the ball that the blossoms cover, from the top down.
    public float Share { get; init; } = 0.85f;

    /// Space between the blossoms, from 0 to 1: the core of the ball shrinks, so that they seem to stand on stalks.
    public float Airy { get; init; }

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        mesh.Ball(Vector3.Zero, new Vector3(0.86f - Airy * 0.5f), new(Petals.Low, Petals.At(0.6f)), random, bumps: 0.06f);
        for (int i = 0; i < Count; i++)
        {
            var away = Ways.SpreadOverBall(i, Count, Share);
            var star = new Star { Count = Lobes, Petals = new(Petals.At(0.15f), Petals.At(away.Y * 0.5f + 0.5f + random.Between(-0.1f, 0.2f))), Size = Floret };
            star.Put(mesh, away * 0.9f, away, random, Math.Max(open, 0.2f));
        }
    }
}
