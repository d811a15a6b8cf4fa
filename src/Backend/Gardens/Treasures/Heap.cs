using System.Numerics;

namespace Hollyrest.Backend.Gardens;

/// Pile of copies of one model, wide at its foot and narrow at its top. The copies lean outwards, more so near the rim.
sealed record Heap(Form One, int Count, float Wide, float Size) : Form
{
    /// Lean of the copies at the rim in degrees.
    public float Lean { get; init; } = 50;

    /// Height of the pile relative to its radius.
    public float High { get; init; } = 0.42f;

    public override void Put(BundleBuilder bundle)
    {
        var random = new Random(Seed);
        for (int i = 0; i < Count; i++)
        {
            float away = MathF.Sqrt((i + 0.5f) / Count), turn = i * Ways.GoldenAngle;
            bundle.Put(
                One,
                Ways.Around(turn, away * Wide, (1 - away * away) * Wide * High),
                new Vector3(away * Lean + random.Between(-9, 9), 90 - turn * 180 / MathF.PI, random.Between(-9, 9)),
                Size);
        }
    }
}
