using SkiaSharp;

namespace Hollyrest.Backend.Gardens;

/// Paint on a wall that was smoothed by hand: clouds of almost the same colour.
sealed record Plaster(string Name, ColorRamp Tone) : Pattern(Name)
{
    protected override void Draw(SKCanvas canvas, Random random)
    {
        canvas.Clear(Tone.At(0.85f));
        for (int i = 0; i < 160; i++)
        {
            float size = random.Between(0.05f, 0.2f);
            Oval(
                canvas, new(random.NextSingle(), random.NextSingle()), size, size * 0.35f, random.Between(-40, 40),
                Tone.At(random.Between(0.6f, 1.1f)).WithAlpha(0.13f));
        }
    }
}
