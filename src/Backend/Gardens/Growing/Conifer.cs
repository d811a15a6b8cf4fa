using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Tier upon tier of branches that hang a little, each smaller than the one below.
sealed record Conifer : MeshForm
{
    public ColorRamp Needles { get; init; } = "#235645 #5E9C78";
    public ColorRamp Bark { get; init; } = "#54392B #7C5A43";
    public float Height { get; init; } = 4.6f;
    public float Wide { get; init; } = 1.25f;
    public float Foot { get; init; } = 0.45f;
    public int Tiers { get; init; } = 10;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        parts[StandardMaterials.Plain].Lathe(default, [(0.16f, -0.03f), (0.11f, 0.2f), (0.06f, Height * 0.8f)], Bark, 7);
        var mesh = parts[StandardMaterials.Crown];
        for (int tier = 0; tier < Tiers; tier++)
        {
            float t = tier / (float)Tiers,
                reach = Wide * MathF.Pow(1 - t, 0.85f) + 0.08f,
                rise = (Height - Foot) / Tiers,
                top = Foot + t * (Height - Foot) + rise * 1.5f;
            int branches = 15 - tier * 8 / Tiers;
            for (int i = 0; i < branches; i++)
            {
                // Boughs are broad enough to overlap, and hang at their tips.
                float angle = (i + tier * 0.5f) * MathF.Tau / branches;
                var foot = new Vector3(0, Math.Min(top, Height), 0);
                float length = MathF.Sqrt(reach * reach + rise * rise * 2.2f) * random.Between(0.9f, 1.08f);
                mesh.Blade(
                    foot, angle,
                    new(length, reach * 2.6f / branches * 2.1f, -0.55f - t * 0.35f, -0.1f, 0.42f, 0.7f, Parts: 3),
                    new(Needles.At(t * 0.3f), Needles.At(0.55f + t * 0.45f)));
            }
        }
        mesh.Blade(new(0, Height - 0.25f, 0), 0, new(0.45f, 0.1f, 1.57f, 0, Parts: 2), Needles);
    }
}
