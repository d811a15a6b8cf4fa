using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// A cane that fills, tips and pours into its basin.
sealed record BambooSpout : Form
{
    static readonly ColorRamp cane = "#8A8A3A #D2CC74";

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Basin());
        bundle.Move(new(-0.3f, 0.56f, 0), () => bundle.Put(new Spout()), turn: new(0, 0, 9), seconds: 1.2f, rest: 2.6f);
    }

    sealed record Basin : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var stone = parts[StandardMaterials.Plain].Lathe(
                new(0.2f, 0, 0), [(0.34f, 0), (0.39f, 0.12f), (0.37f, 0.3f), (0.33f, 0.32f), (0.26f, 0.31f), (0.24f, 0.24f)], MaterialColors.Granite, 9);
            for (int i = 0; i < 12; i++) stone.Ball(new Vector3(0.1f, 0.02f, 0) + Ways.Around(i * MathF.Tau / 12, random.Between(0.5f, 0.6f)),
                new(random.Between(0.06f, 0.1f), 0.05f, 0.08f), MaterialColors.Basalt, random, coarse: true);
            parts[StandardMaterials.Water].Lathe(new(0.2f, 0.27f, 0), [(0.26f, 0), (0.25f, 0.004f)], "#3E8496 #9CD4DE", 12);
            foreach (float side in (ReadOnlySpan<float>)[-0.06f, 0.06f]) stone.Tube([new(-0.3f, 0, side), new(-0.3f, 0.68f, side)], 0.022f, 0.022f, cane, 6);
        }
    }

    sealed record Spout : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            parts[StandardMaterials.Waxy].Tube([new(-0.3f, 0.1f, 0), new(0.05f, -0.012f, 0)], 0.04f, 0.038f, cane, 8)
                .Tube([new(0.05f, -0.012f, 0), new(0.42f, -0.14f, 0)], 0.042f, 0.034f, cane, 8);
            parts[StandardMaterials.Water].Tube([new(0.42f, -0.14f, 0), new(0.47f, -0.2f, 0), new(0.49f, -0.29f, 0)], 0.014f, 0.018f, "#CFEFF8 #8CCCE2", 4);
        }
    }
}
