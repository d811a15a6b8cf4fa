using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Small lights that go round a tree from its foot to its tip, and a star on top.
sealed record FairyLights(float Wide, float Height) : Form
{
    public float Foot { get; init; } = 0.5f;
    public int Count { get; init; } = 60;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Lamps(Wide, Height, Foot, Count));
        bundle.Shine(new(0, Height * 0.4f, Wide), 3, 0.8f);
    }

    sealed record Lamps(float Wide, float Height, float Foot, int Count) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var flame = parts[StandardMaterials.Flame];
            for (int i = 0; i < Count; i++)
            {
                float up = MathF.Pow(i / (float)Count, 1.15f);
                flame.Ball(
                    Ways.Around(i * 0.62f, Wide * (1 - up) * 0.98f + 0.05f, Foot + (Height - Foot) * up * 0.96f),
                    new(0.05f), MaterialColors.Glow, random, coarse: true, bumps: 0);
            }
            for (int i = 0; i < 5; i++)
            {
                float angle = i * MathF.Tau / 5 + MathF.PI / 2;
                Vector3 middle = new(0, Height + 0.1f, 0), tip = middle + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * 0.24f;
                flame.Tube([middle, tip], 0.075f, 0.004f, "#FFC23E #FFF3B0", 4);
            }
        }
    }
}
