namespace Hollyrest.Backend.Gardens;

/// Birdbath: a shallow bowl on a foot.
sealed record Bath : MeshForm
{
    public ColorRamp Stone { get; init; } = MaterialColors.Limestone;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        parts[StandardMaterials.Plain].Lathe(
            default,
            [
                (0.27f, 0), (0.28f, 0.05f), (0.2f, 0.08f), (0.11f, 0.16f), (0.085f, 0.32f), (0.09f, 0.5f),
                (0.14f, 0.6f), (0.3f, 0.68f), (0.46f, 0.77f), (0.48f, 0.83f), (0.43f, 0.83f), (0.38f, 0.78f),
            ],
            Stone, 16);
        parts[StandardMaterials.Water].Lathe(new(0, 0.795f, 0), [(0.4f, 0), (0.39f, 0.003f)], "#4A9CBC #B4E4F0", 16);
    }
}
