namespace Hollyrest.Backend.Gardens;

/// Pair of ducks on the water, a drake and a hen.
sealed record Duck : Form
{
    public override void Put(BundleBuilder bundle)
    {
        bundle.Move(
            new(-0.16f, 0, 0),
            () => PutOne(bundle, "#8A8478 #D8D2C4", "#1F5A3A #4EA870", "#5A3422 #94603E"),
            turn: new(0, 20, 0), shift: new(0.05f, 0.008f, 0.05f), seconds: 7);
        bundle.Move(
            new(0.2f, 0, -0.12f),
            () => PutOne(bundle, "#8A6A48 #C9A478", "#7A5A3C #B08C62", "#7A5A3C #B08C62"),
            turn: new(0, 26, 0), shift: new(0.04f, 0.008f, 0.04f), seconds: 6);
    }

    static void PutOne(BundleBuilder bundle, ColorRamp body, ColorRamp head, ColorRamp breast) => bundle.Put(new Bird(body, head, breast));

    sealed record Bird(ColorRamp Body, ColorRamp Crown, ColorRamp Breast) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random) =>
            parts[StandardMaterials.Plain].Body(new(0, 0.045f, 0), new(0.075f, 0.065f, 0.125f), Body, random)
                .Body(new(0, 0.055f, 0.06f), new(0.058f, 0.055f, 0.06f), Breast, random)
                .Tube([new(0, 0.08f, 0.09f), new(0, 0.15f, 0.11f)], 0.026f, 0.024f, Crown, 7)
                .Body(new(0, 0.17f, 0.12f), new(0.036f, 0.034f, 0.042f), Crown, random)
                .Body(new(0, 0.16f, 0.165f), new(0.018f, 0.008f, 0.03f), "#D9921E #FFCB45", random)
                .Eyes(new(0, 0.18f, 0.142f), 0.026f, 0.006f, random)
                .Blade(new(0, 0.07f, -0.1f), -MathF.PI / 2, new(0.075f, 0.06f, 0.5f, -0.3f, 0.1f, 0.5f, Parts: 3), Body)
                .Pair((mesh, side) => mesh.Blade(
                    new(side * 0.068f, 0.072f, 0.06f), -MathF.PI / 2 - side * 0.08f,
                    new(0.17f, 0.075f, 0.05f, -0.05f, 0.3f, 0.4f), new(Body.Low, Body.At(0.4f))));
    }
}
