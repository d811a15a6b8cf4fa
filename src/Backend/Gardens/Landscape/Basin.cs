using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Pool with a tiled rim, filled with water.
sealed record Basin(float Wide, float Deep) : Form
{
    public Pattern Rim { get; init; } = Coverings.Stars;
    public float High { get; init; } = 0.3f;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Edge(Wide, Deep, High, Rim));
        bundle.Lay(new Water(Wide - 0.4f, Deep - 0.4f), new(0, High - 0.09f, 0));
    }

    sealed record Edge(float Wide, float Deep, float High, Pattern Rim) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            ColorRamp white = "#C4C4C4 #FFFFFF";
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            {
                parts[Rim.Material].Plank(new(0, High / 2, side * (Deep / 2 - 0.11f)), new(Wide, High, 0.22f), white)
                    .Plank(new(side * (Wide / 2 - 0.11f), High / 2, 0), new(0.22f, High, Deep - 0.44f), white);
                parts[StandardMaterials.Plain].Plank(new(0, High + 0.02f, side * (Deep / 2 - 0.11f)), new(Wide + 0.06f, 0.05f, 0.28f), MaterialColors.Limestone)
                    .Plank(new(side * (Wide / 2 - 0.11f), High + 0.02f, 0), new(0.28f, 0.05f, Deep - 0.5f), MaterialColors.Limestone);
            }
        }
    }

    sealed record Water(float Wide, float Deep) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            Vector3 a = new(-Wide / 2, 0, Deep / 2), b = new(Wide / 2, 0, Deep / 2), c = new(Wide / 2, 0, -Deep / 2), d = new(-Wide / 2, 0, -Deep / 2);
            parts[StandardMaterials.Water].Quad(a, b, c, d, Color.Parse("#4FA6BC"), Color.Parse("#7CC8D4"));
        }
    }
}
