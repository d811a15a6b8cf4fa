namespace Hollyrest.Backend.Gardens;

sealed record StoneLantern : Form
{
    public ColorRamp Stone { get; init; } = MaterialColors.Granite;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Stones(Stone));
        bundle.Shine(new(0, 0.8f, 0.1f), 2.4f, 0.9f);
    }

    sealed record Stones(ColorRamp Stone) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var stone = parts[StandardMaterials.Plain].Lathe(
                default,
                [(0.28f, 0), (0.27f, 0.08f), (0.15f, 0.14f), (0.105f, 0.2f), (0.1f, 0.5f), (0.13f, 0.56f), (0.27f, 0.62f), (0.27f, 0.69f)],
                Stone, 6);
            for (int i = 0; i < 6; i++)
                stone.Beam(Ways.Around(i * MathF.Tau / 6, 0.17f, 0.68f), Ways.Around(i * MathF.Tau / 6, 0.17f, 0.92f), 0.055f, 0.055f, Stone);
            stone.Lathe(
                new(0, 0.91f, 0), [(0.37f, 0), (0.38f, 0.045f), (0.16f, 0.17f), (0.06f, 0.21f), (0.075f, 0.27f), (0.05f, 0.34f), (0, 0.38f)], Stone, 6);
            parts[StandardMaterials.Flame].Lathe(new(0, 0.69f, 0), [(0.12f, 0), (0.13f, 0.1f), (0.12f, 0.22f)], MaterialColors.Glow, 6);
        }
    }
}
