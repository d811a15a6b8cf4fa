namespace Hollyrest.Backend.Gardens;

/// Slow circles just below the surface.
sealed record Koi : Form
{
    public (Tone Body, Tone Patch)[] Shoal { get; init; } =
    [
        ("#E8DCC8 #FFFFFF", "#D2401E #FF7A3E"), ("#D9701E #FFB04A", "#F0E2C8 #FFFFFF"), ("#E8DCC8 #FFFFFF", "#2A2A30 #565660"),
    ];

    public override void Put(Plot plot)
    {
        for (int i = 0; i < Shoal.Length; i++)
        {
            int one = i;
            var fish = new Fish(Shoal[one].Body, Shoal[one].Patch) { Seed = one + 1 };
            plot.Move(
                new(0, 0.012f, 0),
                () => plot.Put(fish, Ways.Around(one * 2.1f, 0.3f + one * 0.09f), turn: -one * 120.3f),
                round: (one % 2 == 0 ? -1 : -1.4f) * (17 + one * 3));
        }
    }

    sealed record Fish(Tone Body, Tone Patch) : Solid
    {
        public override void Shape(Sculpture work, Random random)
        {
            var mesh = work[Surfaces.Glazed].Body(new(0, 0, 0.03f), new(0.038f, 0.024f, 0.095f), Body, random)
                .Body(new(0, 0, -0.06f), new(0.022f, 0.018f, 0.07f), Body, random);
            for (int i = 0; i < 3; i++) mesh.Body(new(random.Between(-0.012f, 0.012f), 0.012f, 0.07f - i * 0.07f), new(0.025f, 0.014f, 0.026f), Patch, random);
            mesh.Blade(new(0, 0.005f, -0.115f), -MathF.PI / 2 - 0.3f, new(0.08f, 0.036f, 0.05f, 0, 0.1f, 0.7f, Parts: 3), Body)
                .Blade(new(0, 0.005f, -0.115f), -MathF.PI / 2 + 0.3f, new(0.08f, 0.036f, 0.05f, 0, 0.1f, 0.7f, Parts: 3), Body)
                .Pair((one, side) =>
                    one.Blade(new(side * 0.03f, 0, 0.055f), side > 0 ? -0.7f : MathF.PI + 0.7f, new(0.055f, 0.035f, 0.05f, 0, 0.1f, 0.65f, Parts: 3), Body))
                .Eyes(new(0, 0.012f, 0.1f), 0.022f, 0.005f, random);
        }
    }
}
