namespace Hollyrest.Backend.Gardens;

/// Water wells up through an old millstone and runs off between pebbles.
sealed record Millstone : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var stone = parts[StandardMaterials.Plain];
        for (int i = 0; i < 46; i++)
        {
            float size = random.Between(0.05f, 0.09f);
            stone.Ball(Ways.Around(i * Ways.GoldenAngle, random.Between(0.5f, 0.78f), size * 0.3f), new(size, size * 0.65f, size),
                ColorRamp.Mix(MaterialColors.Granite, MaterialColors.Limestone, random.NextSingle()), random, coarse: true);
        }
        stone.Lathe(default, [(0.55f, 0), (0.57f, 0.06f), (0.57f, 0.2f), (0.53f, 0.24f), (0.12f, 0.25f)], "#857A68 #CFC4AE", 20);
        for (int i = 0; i < 12; i++)
            stone.Beam(
                Ways.Around(i * MathF.Tau / 12, 0.16f, 0.248f), Ways.Around(i * MathF.Tau / 12 + 0.35f, 0.5f, 0.243f), 0.02f, 0.01f, "#6E6454 #8F846F");
        parts[StandardMaterials.Water].Lathe(
            new(0, 0.252f, 0), [(0.5f, 0), (0.13f, 0.006f), (0.08f, 0.05f), (0.05f, 0.1f), (0, 0.13f)], "#6FB8D0 #E2F6FB", 20, smooth: true);
    }
}
