using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Many of the same, piled up: wide below and narrow above. Each leans outwards, the more the further out it lies.
sealed record Heap(Form One, int Count, float Wide, float Size) : Form
{
    /// In degrees, at the rim.
    public float Lean { get; init; } = 50;

    /// As a share of its width.
    public float High { get; init; } = 0.42f;

    public override void Put(Plot plot)
    {
        var random = new Random(Seed);
        for (int i = 0; i < Count; i++)
        {
            float away = MathF.Sqrt((i + 0.5f) / Count), turn = i * Ways.GoldenAngle;
            plot.Put(
                One,
                Ways.Around(turn, away * Wide, (1 - away * away) * Wide * High),
                new Vector3(away * Lean + random.Between(-9, 9), 90 - turn * 180 / MathF.PI, random.Between(-9, 9)),
                Size);
        }
    }
}
