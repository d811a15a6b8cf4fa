namespace Hollyrest.Backend.Gardens;

/// Perched bird that turns and tilts its head. Its colours and proportions make it any species from sparrow to macaw.
sealed record Songbird : Form
{
    public ColorRamp Back { get; init; } = "#6E5440 #A88666";
    public ColorRamp Breast { get; init; } = "#D9561E #FF9450";
    public ColorRamp Belly { get; init; } = "#E0D6C4 #FFFAF0";
    public ColorRamp Beak { get; init; } = "#4A3A2C #7A6450";

    /// Length of the tail in metres, before scaling. Tails of more than 0.1 m hang down, like a parrot's.
    public float Tail { get; init; } = 0.085f;
    public float Size { get; init; } = 1;

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Trunk(Back, Breast, Belly, Tail), scale: Size);
        bundle.Live(new(0, 0.125f * Size, 0.028f * Size), () => bundle.Put(new Head(Back, Breast, Beak), scale: Size),
            new("looks left", 1.1f, new(4, 44, 0)), new("looks right", 0.9f, new(-4, -40, 0)), new("tilts its head", 1.2f, new(0, 10, 24)),
            new("looks for seeds", 0.8f, new(36, 0, 0)));
    }

    sealed record Trunk(ColorRamp Back, ColorRamp Breast, ColorRamp Belly, float Tail) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain]
            .In(Ways.At(new(0, 0.085f, 0), new(-24, 0, 0)), part => part.Body(default, new(0.05f, 0.05f, 0.068f), Back, random))
            .Body(new(0, 0.088f, 0.022f), new(0.043f, 0.046f, 0.046f), Breast, random).Body(new(0, 0.057f, 0.008f), new(0.036f, 0.026f, 0.042f), Belly, random)
            .Blade(new(0, 0.075f, -0.05f), -MathF.PI / 2, new(Tail, 0.036f, Tail > 0.1f ? -0.9f : 0.15f, 0.1f, 0.1f, 0.7f, Blunt: 0.8f, Parts: 3), Back)
            .Pair((mesh, side) => mesh
                .Blade(
                    new(side * 0.044f, 0.106f, 0.02f), -MathF.PI / 2 - side * 0.16f,
                    new(0.1f, 0.05f, -0.25f, -0.1f, 0.3f, 0.4f, Parts: 3), new(Back.At(0.2f), Back.Low))
                .Tube([new(side * 0.017f, 0.045f, 0.005f), new(side * 0.018f, 0, 0.014f)], 0.0035f, 0.0035f, "#B0702E", 3));
    }

    sealed record Head(ColorRamp Back, ColorRamp Breast, ColorRamp Beak) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) =>
            parts[StandardMaterials.Plain].Body(new(0, 0.014f, 0), new(0.036f, 0.034f, 0.037f), Back, random)
                .Body(new(0, 0.005f, 0.012f), new(0.03f, 0.025f, 0.029f), Breast, random)
                .Eyes(new(0, 0.019f, 0.026f), 0.019f, 0.006f, random)
                .In(Ways.Facing(new(0, 0.009f, 0.036f), new(0, -0.15f, 1)), part => part.Lathe(default, [(0.009f, 0), (0, 0.026f)], Beak, 5));
    }
}
