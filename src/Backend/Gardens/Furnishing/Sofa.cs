using Stage;

namespace Hollyrest.Backend.Gardens;

/// Rattan sofa or armchair with thick cushions, one for each seat.
sealed record Sofa : MeshForm
{
    public int Seats { get; init; } = 1;
    public ColorRamp Weave { get; init; } = "#7E5E3E #CBA272";
    public ColorRamp Cushion { get; init; } = "#C8CFC0 #F6F8EE";
    public ColorRamp Pillow { get; init; } = "#2F7F8C #7CC6CC";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        float half = Seats * 0.33f + 0.06f;
        MeshBuilder weave = parts[StandardMaterials.Plain], soft = parts[StandardMaterials.Cloth];
        // Round canes, one above the other, make the sides and the back.
        for (int i = 0; i < 14; i++)
        {
            float y = 0.024f + i * 0.044f;
            weave.Tube(
                [
                    new(-half - 0.05f, y, 0.34f), new(-half - 0.06f, y, -0.22f), new(-half * 0.86f, y, -0.38f),
                    new(half * 0.86f, y, -0.38f), new(half + 0.06f, y, -0.22f), new(half + 0.05f, y, 0.34f),
                ],
                0.023f, 0.023f,
                new(Weave.At(i % 2 * 0.25f), Weave.At(0.6f + i % 2 * 0.4f)));
        }
        weave.Plank(new(0, 0.17f, 0), new(half * 2, 0.18f, 0.64f), Weave);
        for (int i = 0; i < Seats; i++)
        {
            float x = (i - (Seats - 1) / 2f) * 0.66f;
            soft.Plank(new(x, 0.34f, 0.03f), new(0.63f, 0.17f, 0.64f), Cushion, 0.05f).In(Ways.At(new(x, 0.6f, -0.25f), new(-14, 0, 0)),
                part => part.Plank(default, new(0.6f, 0.4f, 0.15f), Cushion, 0.05f));
        }
        soft.In(Ways.At(new(half - 0.28f, 0.56f, -0.08f), new(-24, -16, 8)), part => part.Plank(default, new(0.34f, 0.34f, 0.12f), Pillow, 0.045f));
    }
}
