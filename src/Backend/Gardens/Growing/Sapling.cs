using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// A tree that is still to grow, with the stake that holds it.
sealed record Sapling : Form
{
    public ColorRamp Leaves { get; init; } = "#4E9A36 #C4E874";
    public float Leaf { get; init; } = 0.11f;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Bed());
        bundle.Put(
            new Tree { Leaves = Leaves, Foot = 0.72f, Tall = 0.95f, Wide = 0.4f, Clouds = 11, Cloud = 0.24f, Leaf = Leaf, Thick = 0.03f, Lean = 0.02f },
            new(0, 0.05f, 0));
    }

    sealed record Bed : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[StandardMaterials.Plain];
            for (int i = 0; i < 34; i++)
                mesh.Ball(Ways.Spread(i, 34, 0.42f, 0.015f + (34 - i) * 0.0025f), new(0.1f, 0.055f, 0.09f), MaterialColors.Soil, random, coarse: true);
            mesh.Tube([new(0.13f, 0, 0.06f), new(0.11f, 1.02f, 0.05f)], 0.026f, 0.024f, MaterialColors.Oak, 6);
            parts[StandardMaterials.Cloth].Tube(
                [.. Enumerable.Range(0, 13).Select(static i =>
                    new Vector3(0.055f + MathF.Cos(i * MathF.Tau / 12) * 0.085f, 0.7f, 0.03f + MathF.Sin(i * MathF.Tau / 12) * 0.05f))],
                0.016f, 0.016f, "#C9506E #F8B4C4", 5);
        }
    }
}
