namespace Hollyrest.Backend.Gardens;

/// Glazed bowl of water with a lotus, a water lily and a paper lantern.
sealed record LotusBowl : Form
{
    const float WaterHeight = 0.52f;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Bowl());
        bundle.Put(Models.Form("sacred lotus"), new(-0.12f, WaterHeight, -0.08f), scale: 0.95f);
        bundle.Put(Models.Form("water lily", "pink"), new(0.34f, WaterHeight, 0.3f), scale: 0.42f);
        bundle.Put(Models.Form("paper lantern", "white"), new(0.42f, WaterHeight + 0.46f, -0.34f), scale: 0.6f);
    }

    sealed record Bowl : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            parts[StandardMaterials.Glazed].Lathe(
                default, [(0.42f, 0), (0.4f, 0.07f), (0.62f, 0.26f), (0.76f, 0.5f), (0.8f, 0.57f), (0.72f, 0.57f), (0.7f, 0.48f)], "#1F5F78 #7CC6CC", 22);
            parts[StandardMaterials.Water].Lathe(new(0, WaterHeight, 0), [(0.71f, 0), (0.7f, 0.004f)], "#2F7F9E #A4DCEC", 22);
        }
    }
}
