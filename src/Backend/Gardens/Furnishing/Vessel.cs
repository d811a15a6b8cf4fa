using Stage;

namespace Hollyrest.Backend.Gardens;

/// Pots, jars, urns and bowls: a profile turned on the wheel, filled with soil up to below its rim.
sealed record Vessel : MeshForm
{
    public static readonly (float, float)[]
        Pot = [(0.3f, 0), (0.43f, 0.72f), (0.52f, 0.73f), (0.54f, 0.92f), (0.47f, 0.92f), (0.45f, 0.84f)],
        Jar = [(0.26f, 0), (0.3f, 0.04f), (0.46f, 0.4f), (0.48f, 0.62f), (0.4f, 0.88f), (0.33f, 0.96f), (0.38f, 1.03f), (0.33f, 1.03f), (0.31f, 0.96f)],
        Urn =
        [
            (0.3f, 0), (0.3f, 0.07f), (0.16f, 0.13f), (0.12f, 0.24f), (0.3f, 0.36f), (0.46f, 0.6f),
            (0.45f, 0.84f), (0.56f, 0.93f), (0.54f, 0.98f), (0.43f, 0.94f), (0.42f, 0.88f),
        ],
        Bowl = [(0.22f, 0), (0.24f, 0.05f), (0.46f, 0.2f), (0.56f, 0.4f), (0.58f, 0.44f), (0.53f, 0.44f), (0.5f, 0.38f)],
        Tall = [(0.26f, 0), (0.38f, 1.28f), (0.42f, 1.32f), (0.42f, 1.4f), (0.36f, 1.4f), (0.34f, 1.32f)];

    public (float Radius, float Height)[] Profile { get; init; } = Pot;
    public ColorRamp Tone { get; init; } = MaterialColors.Clay;
    public Material Surface { get; init; } = StandardMaterials.Plain;
    public float Size { get; init; } = 0.7f;
    public int Sides { get; init; } = 16;

    /// Height of the soil in metres, on which plants stand.
    public float SoilHeight => Profile[^1].Height * Size;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        parts[Surface].Lathe(
            default, [.. Profile.Select(ring => (ring.Radius * Size, ring.Height * Size))], Tone, Sides, MaterialColors.Soil.At(0.5f), smooth: Sides > 20);
        // Clods of earth, so that the soil isn't flat.
        for (int i = 0; i < 9; i++)
            parts[StandardMaterials.Plain].Ball(
                Ways.Spread(i, 9, Profile[^1].Radius * Size * 0.8f, SoilHeight), new(0.05f, 0.022f, 0.05f), MaterialColors.Soil, random, coarse: true);
    }
}
