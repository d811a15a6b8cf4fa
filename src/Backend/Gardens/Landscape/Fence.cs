namespace Hollyrest.Backend.Gardens;

sealed record Fence(float Length) : MeshForm
{
    public ColorRamp Wood { get; init; } = "#CFCBBE #FFFFFF";
    public float Height { get; init; } = 0.95f;

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain];
        foreach (float y in (ReadOnlySpan<float>)[0.35f, 0.62f, 0.9f])
            mesh.Plank(new(0, Height * y, 0), new(Length, 0.07f, 0.035f), Wood, 0.008f);
        for (float x = -Length / 2; x <= Length / 2 + 0.01f; x += Length / MathF.Round(Length / 1.5f))
            mesh.Plank(new(x, Height / 2, 0.03f), new(0.1f, Height * 1.08f, 0.1f), Wood, 0.01f);
    }
}
