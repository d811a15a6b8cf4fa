namespace Hollyrest.Backend.Gardens;

/// Wooden porch chair with wide arms and a back of slats.
sealed record Chair : MeshForm
{
    public ColorRamp Wood { get; init; } = "#2F7F7C #6CC5B8";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        for (int i = 0; i < 5; i++) mesh.Plank(new(0, 0.36f - i * 0.024f, 0.26f - i * 0.11f), new(0.54f, 0.025f, 0.1f), Wood);
        for (int i = 0; i < 5; i++)
        {
            float aside = i - 2;
            mesh.Beam(new(aside * 0.1f, 0.26f, -0.2f), new(aside * 0.135f, 1.02f - aside * aside * 0.035f, -0.52f), 0.105f, 0.022f, Wood);
        }
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            mesh.Plank(new(side * 0.36f, 0.55f, 0.02f), new(0.14f, 0.028f, 0.72f), Wood).Plank(new(side * 0.31f, 0.27f, 0.3f), new(0.035f, 0.54f, 0.1f), Wood)
                .Beam(new(side * 0.29f, 0.33f, 0.3f), new(side * 0.29f, 0.02f, -0.52f), 0.03f, 0.11f, Wood)
                .Beam(new(side * 0.3f, 0.54f, -0.3f), new(side * 0.3f, 0.16f, -0.22f), 0.03f, 0.06f, Wood);
        mesh.Plank(new(0, 0.58f, -0.36f), new(0.7f, 0.05f, 0.025f), Wood);
    }
}
