namespace Hollyrest.Backend.Gardens;

/// Hummingbird that hovers as if in front of a flower.
sealed record Hummingbird : Form
{
    public ColorRamp Back { get; init; } = "#1F7A56 #6CE0A0";
    public ColorRamp Throat { get; init; } = "#C01E5A #FF6A9A";

    public override void Put(BundleBuilder bundle) => bundle.Move(new(0, 0.6f, 0), () =>
    {
        bundle.Put(new Trunk(Back, Throat));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            bundle.Move(new(side * 0.022f, 0.028f, 0.01f), () => bundle.Put(new Wing(Back, side)), turn: new(0, 0, 42), seconds: 0.11f);
    }, turn: new(0, 18, 0), shift: new(0.1f, 0.05f, 0.12f), seconds: 2.6f, rest: 0.8f);

    sealed record Trunk(ColorRamp Back, ColorRamp Throat) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Glazed]
            .In(Ways.At(default, new(-38, 0, 0)), part => part.Body(default, new(0.028f, 0.028f, 0.052f), Back, random)
            .Blade(new(0, 0, -0.042f), -MathF.PI / 2, new(0.075f, 0.04f, 0.05f, 0.2f, 0.1f, 0.75f, 0.9f, 3), Back))
            .Body(new(0, 0.02f, 0.026f), new(0.022f, 0.024f, 0.022f), "#DDE2D4 #FFFFFF", random)
            .Body(new(0, 0.052f, 0.04f), new(0.023f, 0.023f, 0.024f), Back, random)
            .Body(new(0, 0.04f, 0.048f), new(0.018f, 0.016f, 0.018f), Throat, random)
            .Tube([new(0, 0.053f, 0.06f), new(0, 0.056f, 0.125f)], 0.0035f, 0.0015f, MaterialColors.Iron, 4)
            .Eyes(new(0, 0.06f, 0.055f), 0.014f, 0.0045f, random);
    }

    sealed record Wing(ColorRamp Back, float Side) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Leaf].Blade(
            default, Side > 0 ? 0.35f : MathF.PI - 0.35f, new(0.115f, 0.036f, 0.55f, 0.5f, 0.08f, 0.45f), new(Back.Low, Back.Lighten(0.4f).High));
    }
}
