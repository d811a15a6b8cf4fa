using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Claw-shaped bract of a heliconia, which encloses its blossoms.
sealed record Bract : Blossom
{
    protected override void Unfold(MeshBuilder mesh, float open, Random random) =>
        mesh.Blade(Vector3.Zero, 0, new(1.4f, 0.55f, 1.2f, 0.9f * open, 0.8f, 0.3f), Petals);
}
