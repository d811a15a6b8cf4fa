namespace Hollyrest.Backend.Gardens;

sealed record StoneBench : MeshForm
{
    public ColorRamp Tone { get; init; } = MaterialColors.Limestone;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain].Plank(new(0, 0.43f, 0), new(1.5f, 0.1f, 0.46f), Tone, 0.025f);
        foreach (float side in (ReadOnlySpan<float>)[-0.5f, 0.5f])
            mesh.Plank(new(side, 0.05f, 0), new(0.24f, 0.1f, 0.42f), Tone, 0.02f).Plank(new(side, 0.2f, 0), new(0.15f, 0.24f, 0.32f), Tone, 0.02f)
                .Plank(new(side, 0.35f, 0), new(0.24f, 0.07f, 0.42f), Tone, 0.02f);
    }
}
