namespace Hollyrest.Backend.Gardens;

/// Flamingo on one leg that looks around and bows.
sealed record Flamingo : Form
{
    static readonly ColorRamp pink = "#E0607A #FFB6C2";

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Trunk());
        bundle.Live(new(0, 0.72f, 0.12f), () => bundle.Put(new Neck()),
            new("looks left", 3.2f, new(0, 34, 0)), new("looks right", 3.2f, new(0, -30, 0)), new("bows", 3.6f, new(30, 0, 0)));
    }

    sealed record Trunk : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain].In(Ways.At(new(0, 0.7f, 0), new(-8, 0, 0)),
            static part => part.Body(default, new(0.095f, 0.095f, 0.16f), pink, new(1)))
            .Tube([new(0.02f, 0.64f, 0), new(0.025f, 0.34f, -0.015f), new(0.02f, 0.01f, 0.005f)], 0.012f, 0.009f, "#C2485E #EE8A9A", 5)
            .Body(new(0.02f, 0.008f, 0.02f), new(0.028f, 0.008f, 0.035f), "#C2485E #EE8A9A", random)
            .Tube([new(-0.03f, 0.64f, 0.01f), new(-0.035f, 0.4f, 0.05f), new(-0.03f, 0.52f, -0.06f)], 0.011f, 0.009f, "#C2485E #EE8A9A", 5)
            .Pair((mesh, side) => mesh.Blade(
                new(side * 0.085f, 0.75f, 0.08f), -MathF.PI / 2 - side * 0.1f, new(0.28f, 0.12f, -0.05f, 0.3f, 0.3f, 0.4f), new(pink.Low, pink.At(0.8f))))
            .Blade(new(0, 0.7f, -0.13f), -MathF.PI / 2, new(0.13f, 0.1f, -0.4f, 0, 0.1f, 0.5f), pink);
    }

    sealed record Neck : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain]
            .Tube(
                [default, new(0, 0.06f, 0.1f), new(0, 0.2f, 0.1f), new(0, 0.33f, 0.02f), new(0, 0.45f, 0.03f), new(0, 0.49f, 0.09f)],
                0.036f, 0.024f, pink, 7)
            .Body(new(0, 0.49f, 0.11f), new(0.034f, 0.034f, 0.045f), pink, random)
            .Tube([new(0, 0.485f, 0.145f), new(0, 0.465f, 0.185f), new(0, 0.43f, 0.195f)], 0.02f, 0.008f, "#F6E2D2 #2A2220", 6)
            .Eyes(new(0, 0.5f, 0.13f), 0.024f, 0.006f, random);
    }
}
