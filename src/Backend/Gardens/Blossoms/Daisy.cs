using Stage;

namespace Hollyrest.Backend.Gardens;

/// Petals around a heart: daisies, sunflowers, coneflowers.
sealed record Daisy : Blossom
{
    public ColorRamp Heart { get; init; } = Pollen;
    public int Count { get; init; } = 13;
    public float Width { get; init; } = 0.36f;
    public int Rows { get; init; } = 1;

    /// Angle of the open petals in radians: they rise above 0, and hang below it.
    public float Rise { get; init; } = 0.12f;

    public float HeartSize { get; init; } = 0.3f;
    public float HeartHeight { get; init; } = 0.16f;

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        float rise = float.Lerp(1.35f, Rise, open);
        for (int row = 0; row < Rows; row++)
            for (int i = 0; i < Count; i++)
            {
                float angle = (i + row * 0.5f) * MathF.Tau / Count;
                mesh.Blade(Ways.Around(angle, HeartSize * 0.6f, row * 0.02f), angle,
                    new(1 - HeartSize * 0.6f - row * 0.12f, Width, rise + row * 0.28f, 0.22f, Belly: 0.58f, Blunt: 0.5f, Parts: 3), Petals.Darken(row * 0.06f));
            }
        mesh.Ball(new(0, HeartHeight * 0.3f, 0), new(HeartSize, HeartHeight, HeartSize), Heart, random, coarse: HeartSize < 0.35f, bumps: 0.08f);
        // Large hearts, such as a sunflower's, show their seeds in spirals.
        if (HeartSize >= 0.35f)
            for (int i = 0; i < 34; i++)
                mesh.Ball(
                    Ways.Spread(i, 34, HeartSize * 0.86f, HeartHeight * (1.15f - i * 0.018f)), new(0.05f),
                    i < 12 ? "#6F8F3A" : Heart.Lighten(0.22f), random, coarse: true);
    }
}
