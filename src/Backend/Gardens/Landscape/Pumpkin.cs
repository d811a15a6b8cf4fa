namespace Hollyrest.Backend.Gardens;

sealed record Pumpkin : MeshForm
{
    public override void Shape(SubmeshBuilder parts, Random random)
    {
        for (int i = 0; i < 8; i++)
            parts[StandardMaterials.Plain].Ball(
                Ways.Around(i * MathF.Tau / 8, 0.13f, 0.165f), new(0.115f, 0.165f, 0.115f), "#C8561A #FFA040", random, bumps: 0.04f, floor: 0);
        parts[StandardMaterials.Plain].Tube([new(0, 0.28f, 0), new(0.015f, 0.36f, 0), new(0.05f, 0.4f, 0.01f)], 0.03f, 0.02f, "#4E6A2A #94B054", 5);
    }
}
