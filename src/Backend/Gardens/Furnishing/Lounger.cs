using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Deck chair: a folding frame with striped cloth.
sealed record Lounger : MeshForm
{
    public ColorRamp Wood { get; init; } = MaterialColors.Oak;
    public ColorRamp Stripe { get; init; } = "#D95070 #F58CA0";
    public ColorRamp Ground { get; init; } = "#E3DCCB #FFFDF4";

    public override void Shape(SubmeshBuilder parts, Random random)
    {
        var frame = parts[StandardMaterials.Plain];
        foreach (float side in (ReadOnlySpan<float>)[-0.29f, 0.29f])
            frame.Beam(new(side, 0, 0.52f), new(side, 1, -0.42f), 0.035f, 0.035f, Wood)
                .Beam(new(side * 0.9f, 0, -0.5f), new(side * 0.9f, 0.42f, 0.46f), 0.035f, 0.035f, Wood);
        frame.Beam(new(-0.31f, 1, -0.42f), new(0.31f, 1, -0.42f), 0.035f, 0.035f, Wood)
            .Beam(new(-0.29f, 0.42f, 0.46f), new(0.29f, 0.42f, 0.46f), 0.035f, 0.035f, Wood);
        // The cloth sags between the two bars.
        var way = Ways.Arc(new(0, 1, -0.41f), new(0, 0.02f, -0.2f), new(0, 0.43f, 0.46f), 9);
        const int Stripes = 7;
        for (int i = 0; i + 1 < way.Length; i++)
            for (int n = 0; n < Stripes; n++)
            {
                var tone = n % 2 == 0 ? Stripe : Ground;
                Vector3 left = new((n / (float)Stripes - 0.5f) * 0.52f, 0, 0), right = new(((n + 1) / (float)Stripes - 0.5f) * 0.52f, 0, 0);
                parts[StandardMaterials.Cloth].Quad(way[i] + left, way[i] + right, way[i + 1] + right, way[i + 1] + left, tone.High, tone.At(0.8f));
            }
    }
}
