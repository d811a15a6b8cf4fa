using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Two broad petals before three narrow ones, and a lip in another colour.
sealed record Orchid : Blossom
{
    public ColorRamp Lip { get; init; } = "#B3225E #F4C23A";
    public float Petal { get; init; } = 0.95f;

    protected override float? UprightTurn => MathF.PI / 2;

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        float rise = float.Lerp(1.2f, 0.08f, open);
        ColorRamp veined = new(Color.Lerp(Petals.Low, Lip.Low, 0.25f), Petals.High);
        foreach (float angle in (ReadOnlySpan<float>)[0, 2.2f, -2.2f]) mesh.Blade(Vector3.Zero, angle, new(1, 0.5f, rise, 0.1f, 0.08f, 0.55f), veined);
        foreach (float angle in (ReadOnlySpan<float>)[1.25f, -1.25f])
            mesh.Blade(new(0, 0.05f, 0), angle, new(1, Petal, rise, 0.15f, 0.06f, 0.6f, Blunt: 0.7f), veined);
        mesh.Blade(new(0, 0.06f, 0), MathF.PI, new(0.55f, 0.42f, 0.9f, 1.6f, 0.4f, 0.6f), Lip)
            .Ball(new(0, 0.14f, 0), new(0.12f), Lip.Lighten(0.3f), random, coarse: true);
    }
}
