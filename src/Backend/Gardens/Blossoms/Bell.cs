using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// A bell that opens at its end: foxgloves, bellflowers, lilies of the valley. Long ones are trumpets, with lobes that fold back.
sealed record Bell : Blossom
{
    public float Length { get; init; } = 1.9f;
    public float Waist { get; init; } = 0.58f;
    public int Sides { get; init; } = 6;

    /// Number of lobes around the mouth, which fold back; 0 for an even edge.
    public int Lobes { get; init; }

    public ColorRamp Throat { get; init; } = "#9C2F6B";

    protected override void Unfold(MeshBuilder mesh, float open, Random random)
    {
        float mouth = float.Lerp(0.35f, 1, open), light = Length;
        mesh.Lathe(
            Vector3.Zero,
            [(0.2f, 0), (Waist * 0.9f, light * 0.28f), (Waist, light * 0.75f), (mouth, light), (mouth * 0.5f, light * 0.82f)],
            Petals, Sides, Throat.High);
        for (int i = 0; i < Lobes; i++)
            mesh.Blade(
                Ways.Around(i * MathF.Tau / Lobes, mouth * 0.86f, light * 0.98f),
                i * MathF.Tau / Lobes,
                new(0.72f, mouth * 1.1f, 0.5f, 0.7f, 0.08f, 0.4f, Parts: 3),
                new(Petals.High, Petals.Lighten(0.15f).High));
    }

    protected override void BuildBud(MeshBuilder mesh, Random random) =>
        mesh.Lathe(Vector3.Zero, [(0.18f, 0), (0.38f, Length * 0.3f), (0.3f, Length * 0.6f), (0, Length * 0.8f)], new(Green.High, Petals.High), 5);
}
