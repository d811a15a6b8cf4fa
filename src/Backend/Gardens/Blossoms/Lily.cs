using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Six pointed petals that roll back, around a crown or around long stamens: lilies, daffodils, amaryllis.
sealed record Lily : Blossom
{
    public int Count { get; init; } = 6;
    public float Width { get; init; } = 0.5f;
    public float Rise { get; init; } = 0.9f;
    public float Curl { get; init; } = 1.5f;

    /// The cup in the middle of a daffodil.
    public ColorRamp? Crown { get; init; }
    public float CrownHeight { get; init; } = 0.5f;

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        for (int i = 0; i < Count; i++)
            mesh.Blade(new(0, i % 2 * 0.02f, 0), i * MathF.Tau / Count, new(1.15f, Width, float.Lerp(1.45f, Rise, open), Curl * open, 0.2f, 0.45f), Petals);
        if (Crown is { } crown) mesh.Lathe(
            new(0, 0.05f, 0), [(0.18f, 0), (0.26f, CrownHeight * 0.6f), (0.36f, CrownHeight), (0.2f, CrownHeight * 0.7f)], crown, 8, crown.Low);
        else
            for (int i = 0; i < 4; i++)
            {
                var tip = Ways.Around(i * MathF.Tau / 4 + 0.5f, 0.28f, 0.8f);
                mesh.Tube([Vector3.Zero, tip], 0.025f, 0.02f, Green, 3).Ball(tip, new(0.07f, 0.05f, 0.05f), "#B5562F", random, coarse: true);
            }
    }
}
