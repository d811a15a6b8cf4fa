using Stage;

namespace Hollyrest.Backend.Gardens;

/// A pouch under a striped hood, between two petals like ribbons: the slipper orchids.
sealed record Slipper : Blossom
{
    public ColorRamp Pouch { get; init; } = "#E09A12 #FFDF4E";
    public ColorRamp Stripes { get; init; } = "#6E2A34 #B0645A";

    /// Length of the ribbons.
    public float Ribbon { get; init; } = 1.1f;

    protected override float? UprightTurn => 0;

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        mesh.Ball(new(0, 0.32f, 0.34f), new(0.27f, 0.3f, 0.42f), Pouch, random, bumps: 0.03f)
            .Ball(new(0, 0.56f, 0.18f), new(0.13f, 0.05f, 0.13f), Stripes, random, coarse: true);
        mesh.Blade(new(0, 0.1f, -0.05f), -MathF.PI / 2, new(1, 0.72f, 0.75f, -0.5f, 0.12f, 0.55f, Parts: 5), Petals);
        // Stripes that run up the hood.
        for (int i = 0; i < 5; i++)
            mesh.Blade(
                new((i - 2) * 0.05f, 0.115f, -0.045f), -MathF.PI / 2 + (i - 2) * 0.13f,
                new(0.85f - MathF.Abs(i - 2) * 0.12f, 0.05f, 0.78f, -0.5f, 0.1f, 0.5f), Stripes);
        foreach (float side in (ReadOnlySpan<float>)[0.35f, MathF.PI - 0.35f])
            mesh.Blade(new(0, 0.12f, 0), side, new(Ribbon, 0.24f, 0.45f, 1.9f * open, 0.3f, 0.3f, Parts: 7), new(Petals.High, Stripes.High));
    }
}
