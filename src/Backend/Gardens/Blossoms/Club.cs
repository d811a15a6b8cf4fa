using Stage;

namespace Hollyrest.Backend.Gardens;

/// Brown spike on top of a bulrush. Vines use it for bunches of grapes.
sealed record Club : Blossom
{
    protected override void Unfold(MeshBuilder mesh, float open, Random random) =>
        mesh.Lathe(new(0, -4, 0), [(0.2f, 0), (1, 0.5f), (1, 6), (0.6f, 6.8f), (0.15f, 7.2f), (0.12f, 10)], Petals, 6);
}
