namespace Hollyrest.Backend.Gardens;

/// Split gate of a Balinese temple: two mirrored halves of a tower with a passage between them.
sealed record Gate : MeshForm
{
    public ColorRamp Brick { get; init; } = "#7E3F2C #C2714E";
    public ColorRamp Stone { get; init; } = "#6E7268 #B4B8AA";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var mesh = parts[StandardMaterials.Plain].Tube([new(-0.6f, 2.6f, 0), new(0.6f, 2.6f, 0)], 0.035f, 0.03f, "#8A7A34 #D8C878", 6);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            float y = 0;
            for (int step = 0; step < 9; step++)
            {
                float wide = 1.15f - step * 0.115f, high = step == 0 ? 0.45f : 0.34f;
                // The inner side is straight, the outer one climbs.
                mesh.Plank(new(side * (0.55f + wide / 2), y + high / 2, 0), new(wide, high, 0.72f - step * 0.05f), Brick, 0.015f)
                    .Plank(new(side * (0.55f + wide / 2 + 0.03f), y + high - 0.03f, 0), new(wide + 0.06f, 0.09f, 0.8f - step * 0.05f), Stone, 0.015f)
                    .Ball(new(side * (0.55f + wide), y + high + 0.05f, 0), new(0.085f, 0.11f, 0.085f), Stone, random, coarse: true);
                y += high;
            }
            mesh.Lathe(new(side * 0.66f, y, 0), [(0.1f, 0), (0.12f, 0.08f), (0.04f, 0.2f), (0, 0.4f)], Stone, 6);
        }
    }
}
