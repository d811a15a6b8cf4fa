using Stage;

namespace Hollyrest.Backend.Gardens;

/// Round fruit, which plants carry in place of a blossom.
sealed record Fruit : Blossom
{
    protected override void Unfold(MeshBuilder mesh, float open, Random random) =>
        mesh.Ball(new(0, 0.6f, 0), new(0.9f, 1, 0.9f), Petals, random, bumps: 0.03f);
}
