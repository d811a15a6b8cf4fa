namespace Hollyrest.Backend.Gardens;

/// Swallow in flight with spread wings.
sealed record Swallow : MeshForm
{
    static readonly ColorRamp blue = "#1B2A5E #5474C4", white = "#D8D2C4 #FFFFFF";

    public override void Shape(SubmeshBuilder parts, Random random) => parts[StandardMaterials.Plain].Body(default, new(0.036f, 0.03f, 0.078f), blue, random)
        .Body(new(0, -0.011f, 0.004f), new(0.029f, 0.022f, 0.064f), white, random).Body(new(0, 0.006f, 0.078f), new(0.028f, 0.025f, 0.03f), blue, random)
        .Body(new(0, -0.006f, 0.09f), new(0.018f, 0.014f, 0.018f), "#9E3A1E #E07A4A", random)
        .Tube([new(0, 0.002f, 0.102f), new(0, -0.002f, 0.12f)], 0.007f, 0.002f, "#2A2420", 4)
        .Eyes(new(0, 0.012f, 0.09f), 0.021f, 0.005f, random)
        .Pair(static (mesh, side) => mesh
            .Blade(new(side * 0.018f, 0.01f, 0.034f), side > 0 ? -0.24f : MathF.PI + 0.24f, new(0.25f, 0.08f, 0.34f, 0.42f, 0.08f, 0.3f), blue)
            .Blade(new(side * 0.008f, 0.002f, -0.06f), -MathF.PI / 2 + side * 0.2f, new(0.17f, 0.022f, 0.04f, 0.05f, 0.08f, 0.3f, Parts: 3), blue));
}
