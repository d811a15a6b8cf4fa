using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Plant in one of its first stages: a seed on the soil, a shoot, or a sprout with its first leaves.
sealed record Seedling(Growth Stage) : MeshForm
{
    public ColorRamp Husk { get; init; } = "#4A3320 #96704A";
    public ColorRamp Green { get; init; } = "#5AA040 #BCE478";
    public LeafShape Leaf { get; init; } = new(0.16f, 0.06f, 0.8f, 0.7f);

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var earth = parts[StandardMaterials.Plain];
        for (int i = 0; i < 22; i++)
            earth.Ball(Ways.Spread(i, 22, 0.115f, 0.012f + (22 - i) * 0.0011f), new(0.036f, 0.022f, 0.034f), MaterialColors.Soil, random, coarse: true);
        var mesh = parts[StandardMaterials.Leaf];
        switch (Stage)
        {
            case Growth.Seed:
                earth.In(Ways.At(new(0, 0.062f, 0.02f), new(24, 20, 62)), part => part.Ball(default, new(0.026f, 0.044f, 0.026f), Husk, random, bumps: 0.03f));
                break;
            case Growth.Shoot:
                // Bent shoot, with the husk of the seed on its tip.
                mesh.Tube(Ways.Arc(new(-0.01f, 0.01f, 0), new(-0.02f, 0.22f, 0), new(0.055f, 0.115f, 0.02f), 8), 0.011f, 0.009f, Green.Lighten(0.25f), 6);
                earth.In(Ways.At(new(0.06f, 0.1f, 0.022f), new(0, 0, 25)), part => part.Ball(default, new(0.019f, 0.03f, 0.019f), Husk, random, bumps: 0.03f));
                break;
            default:
                Vector3 fork = new(0.012f, 0.17f, 0), top = new(0, 0.22f, 0);
                mesh.Tube(Ways.Arc(default, new(0.02f, 0.1f, 0), top, 6), 0.011f, 0.007f, Green, 6);
                foreach (float side in (ReadOnlySpan<float>)[0.3f, MathF.PI + 0.3f])
                    mesh.Blade(fork, side, new(0.12f, 0.065f, 0.6f, 0.7f, 0.1f, 0.62f, 0.5f, 5), Green.Lighten(0.12f));
                float size = 0.2f / Leaf.Length;
                for (int i = 0; i < 5; i++)
                    mesh.Blade(
                        top, i * Ways.GoldenAngle + 1.1f,
                        Leaf.Scale(size * (1 - i * 0.08f)) with { Width = Math.Max(Leaf.Width * size * 1.2f, 0.022f), Rise = 0.75f + i * 0.12f },
                        Green);
                break;
        }
    }
}
