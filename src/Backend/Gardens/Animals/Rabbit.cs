namespace Hollyrest.Backend.Gardens;

/// Sitting rabbit that only moves its ears.
sealed record Rabbit : Form
{
    public ColorRamp Fur { get; init; } = "#8E7A66 #CDBBA4";

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Trunk(Fur));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            bundle.Live(new(side * 0.026f, 0.265f, 0.08f), () => bundle.Put(new Ear(Fur, side)),
                new("pricks up its ears", 1.6f, new(12, 0, side * 8)), new("lays back its ears", 2, new(-38, 0, -side * 4)),
                new(side < 0 ? "listens on the left" : "listens on the right", 1.2f, new(6, 0, side * 26)));
    }

    sealed record Trunk(ColorRamp Fur) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            ColorRamp pale = Fur.Lighten(0.45f);
            parts[StandardMaterials.Plain].Body(new(0, 0.11f, -0.05f), new(0.09f, 0.105f, 0.125f), Fur, random)
                .Body(new(0, 0.21f, 0.095f), new(0.055f, 0.062f, 0.068f), Fur, random)
                .Body(new(0, 0.188f, 0.145f), new(0.028f, 0.022f, 0.024f), pale, random)
                .Body(new(0, 0.2f, 0.165f), new(0.009f, 0.007f, 0.006f), "#D9808A", random)
                .Body(new(0, 0.1f, -0.175f), new(0.038f), pale, random).Eyes(new(0, 0.222f, 0.128f), 0.042f, 0.011f, random)
                .Pair((mesh, side) => mesh.Body(new(side * 0.075f, 0.05f, -0.02f), new(0.035f, 0.048f, 0.07f), Fur, random)
                    .Body(new(side * 0.07f, 0.014f, 0.03f), new(0.024f, 0.014f, 0.055f), pale, random)
                .Tube([new(side * 0.035f, 0.13f, 0.07f), new(side * 0.035f, 0.015f, 0.1f)], 0.022f, 0.018f, Fur, 6));
        }
    }

    sealed record Ear(ColorRamp Fur, float Side) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Cloth]
            .Blade(default, Side > 0 ? 0.6f : 2.5f, new(0.13f, 0.048f, 1.35f, -0.1f, 0.5f, 0.55f), Fur)
            .Blade(new(0, 0.006f, 0.006f), Side > 0 ? 0.6f : 2.5f, new(0.1f, 0.026f, 1.33f, -0.1f, 0.4f, 0.55f, Parts: 3), "#D9A094 #F2C6BA");
    }
}
