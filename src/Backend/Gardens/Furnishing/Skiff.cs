using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Old rowing boat on land, planted with the given models.
sealed record Skiff(params string[] Load) : Form
{
    public ColorRamp Paint { get; init; } = "#2F6FA8 #8CC4EA";

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Hull(Paint));
        for (int i = 0; i < Load.Length; i++)
        {
            float along = (i + 0.5f) / Load.Length * 2 - 1;
            bundle.Put(Models.Form(Load[i]), new(along * 0.98f, 0.3f, (i % 3 - 1) * 0.2f * (1 - MathF.Abs(along) * 0.5f)), turn: i * 140, scale: 0.95f);
        }
    }

    sealed record Hull(ColorRamp Paint) : MeshForm
    {
        const int Parts = 10;

        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var wood = parts[StandardMaterials.Plain];
            for (int i = 0; i < Parts; i++)
                foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                {
                    Vector3 keel = Keel(i),
                        nextKeel = Keel(i + 1),
                        bilge = Rim(i, side, 0.72f, 0.4f),
                        nextBilge = Rim(i + 1, side, 0.72f, 0.4f),
                        rim = Rim(i, side, 1, 1),
                        nextRim = Rim(i + 1, side, 1, 1);
                    Panel(keel, nextKeel, nextBilge, bilge, Paint.Low, Paint.At(0.5f));
                    Panel(bilge, nextBilge, nextRim, rim, Paint.At(0.6f), Paint.High);
                    wood.Tube([rim, nextRim], 0.028f, 0.028f, "#DAD3C2 #FFFFFF", 5);

                    void Panel(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Stage.Color low, Stage.Color high)
                    {
                        // Panels are visible from both sides, so each needs two faces.
                        wood.Quad(a, b, c, d, low, high).Quad(b, a, d, c, low, high);
                    }
                }
            for (int i = 0; i < 26; i++)
                wood.Ball(
                    new(random.Between(-1.05f, 1.05f), 0.28f, random.Between(-0.22f, 0.22f)), new(0.17f, 0.07f, 0.13f),
                    MaterialColors.Soil, random, coarse: true);
            wood.Tube([new(-0.5f, 0.52f, 0.42f), new(1.2f, 0.05f, 0.8f)], 0.022f, 0.022f, MaterialColors.Oak, 5)
                .Plank(new(1.3f, 0.03f, 0.83f), new(0.4f, 0.03f, 0.16f), MaterialColors.Oak);
        }

        static float Along(int i) => i / (float)Parts * 2 - 1;
        static Vector3 Keel(int i) => new(Along(i) * 1.3f, 0.02f + MathF.Pow(MathF.Abs(Along(i)), 4) * 0.4f, 0);
        static Vector3 Rim(int i, float side, float wide, float high) => new(
            Along(i) * (1.3f + 0.12f * high),
            (0.42f + Along(i) * Along(i) * 0.14f) * high + 0.02f,
            side * 0.46f * wide * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(Along(i)), 2.6f))));
    }
}
