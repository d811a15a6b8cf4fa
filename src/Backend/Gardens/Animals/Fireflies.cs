namespace Hollyrest.Backend.Gardens;

/// Swarm of fireflies. Their light comes from a single lamp in the middle, which only shows in the dark.
sealed record Fireflies : Form
{
    public override void Put(BundleBuilder bundle)
    {
        var random = new Random(Seed);
        for (int i = 0; i < 9; i++)
            bundle.Move(new(random.Between(-0.22f, 0.22f), random.Between(0.35f, 0.75f), random.Between(-0.22f, 0.22f)), () => bundle.Put(new Spark()),
                shift: new(random.Between(0.05f, 0.2f), 0.1f, random.Between(0.05f, 0.2f)), seconds: random.Between(3, 7));
        bundle.Shine(new(0, 0.5f, 0), 1.6f, 0.5f);
    }

    sealed record Spark : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            parts[StandardMaterials.Flame].Ball(default, new(0.03f, 0.03f, 0.038f), "#C8D84A #F4FF9A", random, bumps: 0);
            parts[StandardMaterials.Plain].Ball(new(0, 0.01f, 0.05f), new(0.014f, 0.014f, 0.022f), "#3A2A1E #7A5A40", random, coarse: true);
        }
    }
}
