using Stage;

namespace Hollyrest.Backend.Gardens;

/// Flower of the bird of paradise, also called crane flower: a beak with a crest and a blue tongue.
sealed record Crane : Blossom
{
    public ColorRamp Tongue { get; init; } = "#3246B4 #6F8BF0";

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        mesh.Blade(new(-0.2f, 0, 0), 0, new(1.9f, 0.4f, 0.25f, -0.1f, 0.7f, 0.3f), new(Green.Low, Color.Parse("#D2503A")));
        for (int i = 0; i < 5; i++)
            mesh.Blade(new(i * 0.14f - 0.15f, 0.06f, 0), 0, new(1.15f, 0.28f, 2.1f - i * 0.32f * open, 0.1f, 0.3f, 0.4f, Parts: 3), Petals);
        mesh.Blade(new(0.2f, 0.08f, 0), 0, new(1, 0.16f, 0.8f, 0.15f, 0.4f, 0.6f, Parts: 3), Tongue);
    }
}
