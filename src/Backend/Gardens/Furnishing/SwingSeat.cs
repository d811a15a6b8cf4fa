namespace Hollyrest.Backend.Gardens;

/// A bench on ropes that goes to and fro by itself.
sealed record SwingSeat : Form
{
    public ColorRamp Wood { get; init; } = MaterialColors.Teak;
    public ColorRamp Cushion { get; init; } = "#C9D8C4 #F5FAF0";

    public override void Put(BundleBuilder bundle)
    {
        bundle.Put(new Gallows(Wood));
        bundle.Move(new(0, 2.02f, 0), () => bundle.Put(new Seat(Wood, Cushion)), turn: new(4, 0, 0), seconds: 3.6f);
    }

    sealed record Gallows(ColorRamp Wood) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[StandardMaterials.Plain].Plank(new(0, 2.05f, 0), new(2.2f, 0.1f, 0.1f), Wood);
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                foreach (float depth in (ReadOnlySpan<float>)[-0.55f, 0.55f])
                    mesh.Beam(new(side * 1.12f, 0, depth), new(side * 1, 2.08f, 0), 0.08f, 0.08f, Wood);
        }
    }

    /// Swinging part, relative to the beam that it hangs from.
    sealed record Seat(ColorRamp Wood, ColorRamp Cushion) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[StandardMaterials.Plain];
            for (int i = 0; i < 4; i++) mesh.Plank(new(0, -1.55f, -0.18f + i * 0.12f), new(1.5f, 0.035f, 0.1f), Wood);
            for (int i = 0; i < 3; i++) mesh.Plank(new(0, -1.38f + i * 0.14f, -0.27f - i * 0.02f), new(1.5f, 0.1f, 0.03f), Wood);
            foreach (float side in (ReadOnlySpan<float>)[-0.72f, 0.72f])
                foreach (float depth in (ReadOnlySpan<float>)[-0.28f, 0.22f])
                    mesh.Tube([new(side, -1.55f, depth), new(side * 1.04f, 0, 0)], 0.012f, 0.012f, "#B79E78 #E9D8B4");
            parts[StandardMaterials.Cloth].Plank(new(0, -1.49f, 0), new(1.4f, 0.09f, 0.44f), Cushion, 0.035f);
        }
    }
}
