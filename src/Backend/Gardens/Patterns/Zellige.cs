using SkiaSharp;

namespace Hollyrest.Backend.Gardens;

/// Stars of eight points and the crosses between them, glazed by hand.
sealed record Zellige(string Name, ColorRamp Star, ColorRamp Cross, ColorRamp Joint) : Pattern(Name)
{
    const int Count = 4;

    protected override void Draw(SKCanvas canvas, Random random)
    {
        canvas.Clear(Joint.At(0.6f));
        const float Half = 0.5f / Count;
        for (int x = 0; x < Count; x++)
            for (int y = 0; y < Count; y++)
            {
                var middle = new SKPoint((x + 0.5f) / Count, (y + 0.5f) / Count);
                Lay(canvas, middle, 16, i => i % 2 == 0 ? Half * 0.97f : Half * 0.74f, 0, Star.At(random.Between(0.3f, 1)));
                Lay(canvas, middle, 8, _ => Half * 0.34f, 0, Cross.At(random.Between(0.5f, 1)));
                Lay(
                    canvas, new(middle.X + Half, middle.Y + Half), 8,
                    i => i % 2 == 0 ? Half * 0.9f : Half * 0.42f,
                    MathF.PI / 4, Cross.At(random.Between(0.3f, 1)));
            }
    }

    static void Lay(SKCanvas canvas, SKPoint middle, int corners, Func<int, float> reach, float turn, Stage.Color color) =>
        Polygon(canvas, [.. Enumerable.Range(0, corners).Select(i => new SKPoint(middle.X + MathF.Cos(i * MathF.Tau / corners + turn) * reach(i),
            middle.Y + MathF.Sin(i * MathF.Tau / corners + turn) * reach(i)))], color);
}
