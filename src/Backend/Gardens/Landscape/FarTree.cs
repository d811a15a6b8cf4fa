namespace Hollyrest.Backend.Gardens;

/// Tree on a distant hill, with few triangles.
sealed record FarTree(ColorRamp Tone) : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain].Tube([new(0, -0.2f, 0), new(0, 0.7f, 0)], 0.12f, 0.09f, MaterialColors.Bark)
            .Ball(new(0, 1.25f, 0), new(0.84f, 0.86f, 0.84f), Tone, random, bumps: 0.1f);
        for (int i = 0; i < 3; i++) mesh.Ball(Ways.Around(i * 2.1f, 0.5f, 1 + i * 0.24f), new(0.5f, 0.42f, 0.5f), Tone, random, coarse: true);
    }
}
