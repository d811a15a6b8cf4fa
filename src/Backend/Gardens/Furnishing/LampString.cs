using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Small bulbs on a cord between two poles.
sealed record LampString : Form
{
    public float Length { get; init; } = 3;
    public float Height { get; init; } = 2.3f;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Cord(Length, Height));
        bundle.Shine(new(-Length * 0.25f, Height - 0.4f, 0), 3, 0.7f);
        bundle.Shine(new(Length * 0.25f, Height - 0.4f, 0), 3, 0.7f);
    }

    sealed record Cord(float Length, float Height) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var plain = parts[StandardMaterials.Plain];
            int bulbs = (int)(Length * 3.4f);
            var way = Ways.Arc(new(-Length / 2, Height, 0), new(0, Height - Length * 0.24f, 0), new(Length / 2, Height, 0), 10);
            plain.Tube(way, 0.007f, 0.007f, MaterialColors.Iron, 3);
            for (int i = 0; i < bulbs; i++)
            {
                var at = Ways.On(way, (i + 0.5f) / bulbs);
                plain.Lathe(at - Vector3.UnitY * 0.055f, [(0.014f, 0), (0.014f, 0.05f)], MaterialColors.Iron, 5);
                parts[StandardMaterials.Flame].Ball(
                    at - Vector3.UnitY * 0.09f, new(0.034f, 0.042f, 0.034f), MaterialColors.Glow, random, coarse: true, bumps: 0);
            }
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                plain.Tube([new(side * Length / 2, 0, 0), new(side * Length / 2, Height + 0.05f, 0)], 0.035f, 0.028f, MaterialColors.Teak, 6);
        }
    }
}
