using SkiaSharp;

namespace Hollyrest.Backend.Gardens;

/// Hundreds of small pieces: gravel, bark, crushed shells.
sealed record Pebbles(string Name, ColorRamp Tone, ColorRamp Between) : Pattern(Name)
{
    public int Count { get; init; } = 900;
    public float Size { get; init; } = 0.022f;
    public float Long { get; init; } = 1.3f;

    protected override void Draw(SKCanvas canvas, Random random)
    {
        canvas.Clear(Between.At(0.4f));
        for (int i = 0; i < Count; i++)
        {
            float size = Size * random.Between(0.6f, 1.3f), shade = random.NextSingle(), turn = random.Between(0, 180);
            var middle = new SKPoint(random.NextSingle(), random.NextSingle());
            foreach (var (inset, lighter) in (ReadOnlySpan<(float, float)>)[(1, -0.35f), (0.8f, 0.1f)])
                Oval(canvas, middle, size * Long * inset, size * inset, turn, Tone.At(shade * 0.8f + 0.2f + lighter));
        }
    }
}
