using Stage;

namespace Hollyrest.Backend.Gardens;

/// A single leaf in the colour of a blossom, around a spike: flamingo flowers, callas.
sealed record Spathe : Blossom
{
    public ColorRamp Spadix { get; init; } = "#E0A01E #FFE070";
    public float Wrap { get; init; } = 0.1f;

    protected override float? UprightTurn => MathF.PI;

    protected override void Unfold(MeshBuilder mesh, float open, Random random) =>
        mesh.Blade(
            Ways.Around(MathF.PI / 2 + MathF.PI, 0.3f), MathF.PI / 2,
            new(1.5f, 1.25f, float.Lerp(1.3f, 0.3f, open), 0.35f, 0.1f + Wrap, 0.34f, Parts: 5), Petals)
            .Tube([new(0, 0.05f, -0.05f), new(0, 0.8f, 0.25f)], 0.09f, 0.05f, Spadix, 5);
}
