using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Threads that hang over on all sides: papyrus, bee balm, bottlebrush.
sealed record Mop : Blossom
{
    public int Count { get; init; } = 34;
    public float Rise { get; init; } = 1.3f;

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        for (int i = 0; i < Count; i++)
            mesh.Blade(
                Vector3.Zero, i * Ways.GoldenAngle,
                new(random.Between(0.95f, 1.2f), 0.07f, Rise - i * Rise / Count, 0.9f * open, 0.2f, 0.6f, Parts: 2),
                Petals);
    }
}
