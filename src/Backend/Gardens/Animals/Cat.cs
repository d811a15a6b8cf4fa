namespace Hollyrest.Backend.Gardens;

/// Sitting cat that looks around, washes and waves its tail.
sealed record Cat : Form
{
    public ColorRamp Fur { get; init; } = "#C46A24 #F5A95A";
    public ColorRamp Chest { get; init; } = "#EADCC8 #FFF8EC";

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Trunk(Fur, Chest));
        bundle.Live(new(0, 0.37f, 0.05f), () => bundle.Put(new Head(Fur, Chest)),
            new("looks left", 2.8f, new(-3, 34, 0)), new("looks right", 2.4f, new(2, -30, 0)),
            new("washes", 2.2f, new(30, 12, 8)), new("listens", 1.6f, new(0, 6, 14)));
        bundle.Live(new(0.03f, 0.05f, -0.13f), () => bundle.Put(new Tail(Fur)),
            new("waves its tail", 1.8f, new(0, 30, 0)), new("looks right", 2, new(0, -16, 0)), new("listens", 0.8f, new(0, 12, 0)));
    }

    sealed record Trunk(ColorRamp Fur, ColorRamp Chest) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain]
            .Body(new(0, 0.13f, -0.05f), new(0.125f, 0.14f, 0.14f), Fur, random).Body(new(0, 0.22f, 0.01f), new(0.09f, 0.16f, 0.09f), Fur, random)
            .Body(new(0, 0.22f, 0.05f), new(0.06f, 0.11f, 0.06f), Chest, random)
            .Pair((mesh, side) => mesh.Tube([new(side * 0.045f, 0.2f, 0.07f), new(side * 0.045f, 0.02f, 0.1f)], 0.032f, 0.026f, Fur, 6)
                .Body(new(side * 0.045f, 0.02f, 0.115f), new(0.03f, 0.02f, 0.04f), Chest, random)
                .Body(new(side * 0.11f, 0.05f, 0.02f), new(0.05f, 0.05f, 0.09f), Fur, random));
    }

    /// Head of the cat, relative to the neck on which it turns.
    sealed record Head(ColorRamp Fur, ColorRamp Chest) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain]
            .Body(new(0, 0.045f, 0), new(0.09f, 0.078f, 0.078f), Fur, random).Body(new(0, 0.022f, 0.062f), new(0.04f, 0.028f, 0.03f), Chest, random)
            .Body(new(0, 0.036f, 0.09f), new(0.01f, 0.008f, 0.008f), "#D9707A #F2A0A6", random)
            .Eyes(new(0, 0.058f, 0.068f), 0.036f, 0.013f, random)
            .Pair((mesh, side) => mesh.Triangle(new(side * 0.03f, 0.105f, 0.01f), new(side * 0.085f, 0.08f, 0.01f), new(side * 0.075f, 0.165f, 0), Fur.High)
                .Triangle(
                    new(side * 0.04f, 0.104f, 0.014f), new(side * 0.076f, 0.088f, 0.014f), new(side * 0.07f, 0.145f, 0.008f), Stage.Color.Parse("#EBA9A0"))
                .Triangle(new(side * 0.03f, 0.105f, 0.01f), new(side * 0.06f, 0.08f, -0.03f), new(side * 0.075f, 0.165f, 0), Fur.At(0.5f))
                .Triangle(new(side * 0.085f, 0.08f, 0.01f), new(side * 0.06f, 0.08f, -0.03f), new(side * 0.075f, 0.165f, 0), Fur.At(0.3f)));
    }

    sealed record Tail(ColorRamp Fur) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain]
            .Tube(Ways.Arc(default, new(0.12f, -0.02f, -0.16f), new(0.27f, 0, 0.02f), 6), 0.026f, 0.018f, Fur, 6)
            .Body(new(0.27f, 0, 0.025f), new(0.02f), Fur, random);
    }
}
