namespace Hollyrest.Backend.Gardens;

sealed record Bead : MeshForm
{
    public override void Shape(SubmeshBuilder work, Random random) => work[StandardMaterials.Mirror].Lathe(default, [.. Enumerable.Range(0, 25).Select(static i =>
    {
        float angle = i * MathF.PI / 24;
        return (MathF.Max(0.42f * MathF.Sin(angle), 0.0005f), 0.42f - 0.42f * MathF.Cos(angle));
    })], "#2F8F88 #BFF2E2", 40, smooth: true);
}
