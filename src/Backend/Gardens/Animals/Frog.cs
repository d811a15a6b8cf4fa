namespace Hollyrest.Backend.Gardens;

/// Frog whose throat moves as it breathes.
sealed record Frog : Form
{
    public ColorRamp Skin { get; init; } = "#3F8A2E #A6DA50";

    public override void Put(BundleBuilder bundle) => bundle.Live(default, () =>
    {
        bundle.Put(new Trunk(Skin));
        bundle.Move(new(0, 0.055f, 0.055f), () => bundle.Put(new Throat()), shift: new(0, -0.006f, 0.006f), seconds: 1.1f, rest: 0.5f);
    }, new("sits up", 1.8f, new(-6, 0, 0)), new("looks left", 2, new(0, 12, 0)), new("looks right", 2, new(0, -12, 0)));

    sealed record Trunk(ColorRamp Skin) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Glazed]
            .In(Ways.At(new(0, 0.07f, 0), new(-28, 0, 0)), part => part.Body(default, new(0.062f, 0.048f, 0.085f), Skin, random))
            .Body(new(0, 0.1f, 0.05f), new(0.055f, 0.032f, 0.048f), Skin, random)
            .Pair((mesh, side) => mesh
                .Body(new(side * 0.034f, 0.128f, 0.062f), new(0.019f), Skin.Lighten(0.2f), random)
                .Body(new(side * 0.036f, 0.131f, 0.074f), new(0.012f), "#17130F", random)
                .Body(new(side * 0.064f, 0.035f, -0.035f), new(0.026f, 0.034f, 0.055f), Skin, random)
                .Body(new(side * 0.082f, 0.009f, 0.01f), new(0.02f, 0.009f, 0.05f), Skin, random)
                .Tube([new(side * 0.045f, 0.075f, 0.045f), new(side * 0.058f, 0.008f, 0.075f)], 0.013f, 0.01f, Skin, 5)
                .Body(new(side * 0.062f, 0.007f, 0.09f), new(0.018f, 0.007f, 0.02f), Skin, random));
    }

    sealed record Throat : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) =>
            parts[StandardMaterials.Glazed].Body(default, new(0.042f, 0.036f, 0.032f), "#D9DDA0 #F6F6CC", random);
    }
}
