namespace Hollyrest.Backend.Gardens;

/// Hanging bird feeder with a roof, and a bird on its edge.
sealed record Feeder : Form
{
    public override void Put(BundleBuilder bundle) => bundle.Move(default, () =>
    {
        bundle.Put(new Tray());
        bundle.Put(new Songbird { Back = "#3F7EB8 #8CC2EE", Breast = "#E0BE2E #FFEA7A", Belly = "#E8D45E #FFF4A8" }, new(0.12f, -0.585f, 0.11f), turn: 200);
    }, turn: new(2, 6, 2), seconds: 4.5f);

    sealed record Tray : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[StandardMaterials.Plain].Tube([default, new(0, -0.22f, 0)], 0.005f, 0.005f, "#B79E78 #E9D8B4", 3)
                .Lathe(new(0, -0.36f, 0), [(0.24f, 0), (0.17f, 0.05f), (0.03f, 0.14f)], "#8E3A2A #D0705A", 10)
                .Lathe(new(0, -0.62f, 0), [(0.2f, 0), (0.22f, 0.035f), (0.2f, 0.035f), (0.19f, 0.018f)], MaterialColors.Teak, 12, Stage.Color.Parse("#B58A50"));
            for (int i = 0; i < 4; i++)
                mesh.Tube([Ways.Around(i * MathF.PI / 2, 0.12f, -0.6f), Ways.Around(i * MathF.PI / 2, 0.12f, -0.33f)], 0.009f, 0.009f, MaterialColors.Teak);
            for (int i = 0; i < 26; i++)
                mesh.Ball(
                    Ways.Spread(i, 26, 0.16f, -0.598f), new(0.012f, 0.008f, 0.01f),
                    i % 3 == 0 ? "#2E2620 #5A4E42" : "#D9B05A #F6DE9A", random, coarse: true);
        }
    }
}
