using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Petals that stand up around their heart: tulips, crocuses, magnolias, lotus.
sealed record Tulip : Blossom
{
    public int Count { get; init; } = 3;
    public int Rows { get; init; } = 2;
    public float Width { get; init; } = 1;
    public float Wide { get; init; } = 0.5f;
    public ColorRamp Heart { get; init; } = Pollen;

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        for (int row = 0; row < Rows; row++)
            for (int i = 0; i < Count; i++)
                mesh.Blade(Vector3.Zero, (i + row * 0.5f) * MathF.Tau / Count,
                    new(1.45f - row * 0.14f, Width, 1.3f - Wide * open + row * 0.24f * Wide, -1.5f + Wide * (0.4f + open), 0.2f, 0.55f, Parts: 4),
                    Petals.Lighten(row == 0 ? 0.12f : 0));
        if (Wide * open > 0.4f) mesh.Ball(new(0, 0.28f, 0), new(0.2f, 0.22f, 0.2f), Heart, random, coarse: true);
    }
}
