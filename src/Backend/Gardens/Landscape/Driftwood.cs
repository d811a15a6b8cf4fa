namespace Hollyrest.Backend.Gardens;

sealed record Driftwood : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random) =>
        parts[StandardMaterials.Plain].Tube([new(-0.42f, 0.015f, 0.03f), new(-0.1f, 0.025f, 0), new(0.4f, 0.015f, 0.04f)], 0.075f, 0.055f, "#6E5E4C #B3A28A", 8)
            .Tube([new(0.12f, 0.04f, 0.02f), new(0.24f, 0.17f, -0.05f)], 0.024f, 0.012f, "#6E5E4C #B3A28A", 5);
}
