using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Shoal of koi or goldfish that circles just below the surface.
sealed record Koi : Form
{
    /// Scale of the fish in gardens, where they are seen from a distance.
    const float Scale = 1.4f;

    public (ColorRamp Body, ColorRamp Patch)[] Shoal { get; init; } =
    [
        ("#E8DCC8 #FFFFFF", "#D2401E #FF7A3E"), ("#D9701E #FFB04A", "#F0E2C8 #FFFFFF"), ("#E8DCC8 #FFFFFF", "#2A2A30 #565660"),
    ];

    /// Pose for the item picture: the fish swim side by side, since their circles would leave them small.
    public override Form Posed => new Group([.. Shoal.Select((_, i) => (
        (Form)FishOf(i), new Vector3((i - (Shoal.Length - 1) / 2f) * 0.1f, 0.012f, i % 2 * 0.11f), i % 3 * 12f - 12, 1f))]);

    Fish FishOf(int one) => new(Shoal[one].Body, Shoal[one].Patch) { Seed = one + 1 };

    public override void Put(BundleBuilder bundle)
    {
        for (int i = 0; i < Shoal.Length; i++)
        {
            int one = i;
            bundle.Move(
                new(0, 0.012f, 0),
                () => bundle.Put(FishOf(one), Ways.Around(one * 2.1f, 0.2f + one * 0.1f), turn: -one * 120.3f, scale: Scale),
                round: (one % 2 == 0 ? -1 : -1.4f) * (17 + one * 3));
        }
    }

    sealed record Fish(ColorRamp Body, ColorRamp Patch) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            ColorRamp fins = new(Body.Low, Body.At(0.4f));
            var mesh = parts[StandardMaterials.Glazed].Body(new(0, 0, 0.03f), new(0.038f, 0.024f, 0.095f), Body, random)
                .Body(new(0, 0, -0.06f), new(0.022f, 0.018f, 0.07f), Body, random);
            for (int i = 0; i < 3; i++) mesh.Body(new(random.Between(-0.012f, 0.012f), 0.012f, 0.07f - i * 0.07f), new(0.025f, 0.014f, 0.026f), Patch, random);
            mesh.Blade(new(0, 0.005f, -0.115f), -MathF.PI / 2 - 0.3f, new(0.08f, 0.036f, 0.05f, 0, 0.1f, 0.7f, Parts: 3), fins)
                .Blade(new(0, 0.005f, -0.115f), -MathF.PI / 2 + 0.3f, new(0.08f, 0.036f, 0.05f, 0, 0.1f, 0.7f, Parts: 3), fins)
                .Pair((one, side) =>
                    one.Blade(new(side * 0.03f, 0, 0.055f), side > 0 ? -0.7f : MathF.PI + 0.7f, new(0.055f, 0.035f, 0.05f, 0, 0.1f, 0.65f, Parts: 3), fins))
                .Eyes(new(0, 0.012f, 0.1f), 0.022f, 0.005f, random);
        }
    }
}
