namespace Hollyrest.Backend.Gardens;

/// Dragonfly that flies to and fro above its slot, and hovers in between.
sealed record Dragonfly : Form
{
    public ColorRamp Body { get; init; } = "#1F6FA8 #6CD2F2";

    public override void Put(BundleBuilder bundle) => bundle.Move(new(0, 0.55f, 0), () =>
    {
        bundle.Put(new Needle(Body));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) bundle.Move(default, () => bundle.Put(new Wings(side)), turn: new(0, 0, 12), seconds: 0.09f);
    }, turn: new(0, 70, 0), shift: new(0.34f, 0.08f, 0.16f), seconds: 4, rest: 1.2f);

    sealed record Needle(ColorRamp Body) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            var mesh = parts[StandardMaterials.Glazed].Body(default, new(0.013f, 0.014f, 0.025f), Body, random)
                .Body(new(0, 0.002f, 0.034f), new(0.014f, 0.012f, 0.012f), "#2E5A2A #8CC85A", random);
            for (int i = 0; i < 7; i++)
                mesh.Tube(
                    [new(0, 0.001f * i, -0.02f - i * 0.02f), new(0, 0.001f * i, -0.039f - i * 0.02f)], 0.0065f, 0.0055f,
                    i % 2 == 0 ? Body : Body.Darken(0.25f), 5);
        }
    }

    sealed record Wings(float Side) : MeshForm
    {
        public override void Shape(SubmeshBuilder parts, Random random)
        {
            float along = Side > 0 ? 0 : MathF.PI;
            foreach (var (z, lean, length) in (ReadOnlySpan<(float, float, float)>)[(0.012f, 0.18f, 0.115f), (-0.012f, -0.2f, 0.105f)])
                parts[StandardMaterials.Paper].Blade(
                    new(Side * 0.008f, 0.012f, z), along + Side * lean, new(length, 0.026f, 0.12f, 0, 0.05f, 0.62f, Blunt: 0.5f), "#4A7A8E #9CC2D0");
        }
    }
}
