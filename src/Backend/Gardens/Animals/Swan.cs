namespace Hollyrest.Backend.Gardens;

sealed record Swan : Form
{
    public override void Put(BundleBuilder bundle) =>
        bundle.Move(default, () => bundle.Put(new Bird()), turn: new(0, 16, 0), shift: new(0.08f, 0.008f, 0.07f), seconds: 9);

    sealed record Bird : MeshForm
    {
        static readonly ColorRamp white = "#CDD0D2 #FFFFFF";

        public override void Shape(SubmeshBuilder parts, Random random) =>
            parts[StandardMaterials.Plain].Body(new(0, 0.09f, 0), new(0.15f, 0.125f, 0.26f), white, random)
                .Tube(Ways.Arc(new(0, 0.12f, 0.17f), new(0, 0.2f, 0.42f), new(0, 0.42f, 0.25f), 5), 0.052f, 0.036f, white, 8)
                .Tube(Ways.Arc(new(0, 0.42f, 0.25f), new(0, 0.58f, 0.17f), new(0, 0.58f, 0.31f), 4), 0.036f, 0.032f, white, 8)
                .Body(new(0, 0.575f, 0.325f), new(0.042f, 0.042f, 0.055f), white, random)
                .Tube([new(0, 0.57f, 0.365f), new(0, 0.548f, 0.44f)], 0.02f, 0.009f, "#D0601E #FF9A4A", 6)
                .Body(new(0, 0.588f, 0.368f), new(0.016f), "#1E1A18", random).Eyes(new(0, 0.592f, 0.352f), 0.03f, 0.007f, random)
                .Pair((mesh, side) => mesh
                    .Blade(new(side * 0.13f, 0.13f, 0.14f), -MathF.PI / 2 - side * 0.06f, new(0.4f, 0.2f, 0.32f, 0.15f, 0.35f, 0.45f), white)
                    .Blade(new(side * 0.1f, 0.17f, 0.06f), -MathF.PI / 2 - side * 0.1f, new(0.34f, 0.15f, 0.45f, 0.1f, 0.35f, 0.45f), white));
    }
}
