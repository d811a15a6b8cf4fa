using Stage;

namespace Hollyrest.Backend.Gardens;

/// Ring within ring of cupped petals: peonies, roses, camellias, dahlias.
sealed record Peony : Blossom
{
    public int Rings { get; init; } = 4;
    public int Count { get; init; } = 7;
    public float Width { get; init; } = 0.8f;

    /// Inward curl of the petals in radians. High values close them over the heart, low ones leave them as flat as a dahlia's.
    public float Cup { get; init; } = 1.3f;

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        for (int ring = 0; ring < Rings; ring++)
        {
            int petals = Math.Max(3, Count - ring);
            float inner = ring / (float)Rings;
            for (int i = 0; i < petals; i++)
                mesh.Blade(new(0, ring * 0.02f, 0), i * MathF.Tau / petals + ring * 0.7f,
                    new(
                        1.05f - inner * 0.42f, Width * (1 - inner * 0.35f), float.Lerp(0.9f, 0.06f, open) + inner * 1.1f,
                        -Cup, 0.12f, 0.62f, Blunt: 0.9f, Parts: 3),
                    new(Color.Lerp(Petals.Low, Color.Black, inner * 0.12f), Petals.Lighten(0.2f - inner * 0.2f).High));
        }
        mesh.Ball(new(0, 0.38f, 0), new(0.2f, 0.16f, 0.2f), Petals, random, coarse: true);
    }
}
