using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Three bumblebees that circle their slot.
sealed record Bees : Form
{
    public override void Put(BundleBuilder bundle)
    {
        for (int i = 0; i < 3; i++)
        {
            int one = i;
            bundle.Move(new(0, 0.42f + i * 0.08f, 0), () => bundle.Move(Ways.Around(one * 2.2f, 0.13f + one * 0.02f), () =>
            {
                bundle.Put(new Bee());
                foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                    bundle.Move(new(side * 0.012f, 0.032f, 0.008f), () => bundle.Put(new Wing(side)), turn: new(0, 0, 26), seconds: 0.07f);
            }, turn: new(0, 40, 0), shift: new(0.05f, 0.06f, 0.04f), seconds: 1.7f + one * 0.3f), round: (one % 2 * 2 - 1) * (7 + one * 2));
        }
    }

    sealed record Bee : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[StandardMaterials.Plain].Body(new(0, 0, 0.034f), new(0.021f, 0.021f, 0.02f), "#2A2018 #5A4632", random)
                .Eyes(new(0, 0.006f, 0.048f), 0.013f, 0.005f, random);
            for (int i = 0; i < 5; i++) mesh.Body(new(0, 0, 0.018f - i * 0.014f), new Vector3(0.029f, 0.028f, 0.012f) * (i == 4 ? 0.6f : i == 0 ? 0.85f : 1),
                i % 2 == 0 ? "#E0961A #FFD24A" : "#2A2018 #54402C", random);
        }
    }

    sealed record Wing(float Side) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Paper].Blade(default, Side > 0 ? -0.5f : MathF.PI + 0.5f,
            new(0.058f, 0.03f, 0.5f, 0.1f, 0.05f, 0.62f, 0.5f, 3), "#6F8C9A #B4CBD6");
    }
}
