namespace Hollyrest.Backend.Gardens;

/// An iron post with a glass house for its flame; without the post it stands on tables.
sealed record LampPost : Form
{
    public float Post { get; init; } = 1.5f;
    public ColorRamp Metal { get; init; } = MaterialColors.Iron;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new House(Post, Metal));
        bundle.Shine(new(0, Post + 0.2f, 0), 2.6f + Post * 0.6f);
    }

    sealed record House(float Post, ColorRamp Metal) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var metal = parts[StandardMaterials.Metal];
            if (Post > 0)
                metal.Lathe(
                    default,
                    [(0.14f, 0), (0.13f, 0.04f), (0.06f, 0.1f), (0.035f, 0.2f), (0.028f, Post - 0.06f), (0.05f, Post - 0.03f), (0.1f, Post)],
                    Metal, 8);
            metal.Lathe(new(0, Post, 0), [(0.115f, 0), (0.12f, 0.025f), (0.09f, 0.03f)], Metal, 6);
            for (int i = 0; i < 6; i++)
                metal.Tube([Ways.Around(i * MathF.Tau / 6, 0.09f, Post + 0.02f), Ways.Around(i * MathF.Tau / 6, 0.12f, Post + 0.3f)], 0.008f, 0.008f, Metal);
            metal.Lathe(new(0, Post + 0.3f, 0), [(0.15f, 0), (0.06f, 0.1f), (0.025f, 0.12f), (0.02f, 0.16f), (0, 0.18f)], Metal, 6);
            parts[StandardMaterials.Flame].Lathe(new(0, Post + 0.03f, 0), [(0.045f, 0), (0.05f, 0.1f), (0.03f, 0.18f), (0, 0.24f)], MaterialColors.Glow, 7);
        }
    }
}
