namespace Hollyrest.Backend.Gardens;

/// Wall lantern on a metal arm, which touches the wall at z = 0.
sealed record Sconce : Form
{
    public ColorRamp Metal { get; init; } = MaterialColors.Iron;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Arm(Metal));
        bundle.Put(new LampPost { Post = 0, Metal = Metal }, new(0, 1.32f, 0.27f), scale: 0.9f);
    }

    sealed record Arm(ColorRamp Metal) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) =>
            parts[StandardMaterials.Metal].Plank(new(0, 1.38f, 0.015f), new(0.12f, 0.34f, 0.03f), Metal)
                .Tube([new(0, 1.3f, 0.02f), new(0, 1.24f, 0.12f), new(0, 1.25f, 0.22f), new(0, 1.33f, 0.27f)], 0.016f, 0.012f, Metal, 6);
    }
}
