using SkiaSharp;

namespace Hollyrest.Backend.Gardens;

enum Bond { Running, Square, Boards }

/// Pieces of one size, laid in a bond, each a little different from the next.
sealed record Bricks(string Name, ColorRamp Tone, ColorRamp Joint, Bond Bond = Bond.Running) : Pattern(Name)
{
    /// Pieces across the square, and how many times longer than wide each is.
    public int Count { get; init; } = 4;
    public int Long { get; init; } = 2;

    /// Colour of every second piece, as on a chessboard; null if all have the same.
    public ColorRamp? Other { get; init; }

    protected override void Draw(SKCanvas canvas, Random random)
    {
        canvas.Clear(Joint.At(0.5f));
        float wide = 1f / Count, high = Bond == Bond.Square ? wide : wide / Long;
        for (int row = 0; row < (int)MathF.Round(1 / high); row++)
            for (int i = 0; i < Count; i++)
                Lay(canvas, random, i * wide + (Bond == Bond.Running ? row % 2 * wide / 2 : Bond == Bond.Boards ? row * 0.37f % 1 : 0), row * high, wide, high,
                    Other is { } other && (row + i) % 2 == 1 ? other : Tone);
    }

    void Lay(SKCanvas canvas, Random random, float x, float y, float wide, float high, ColorRamp tone)
    {
        float gap = Bond == Bond.Boards ? 0.0028f : 0.006f;
        float shade = random.Between(0.35f, 0.9f);
        Block(canvas, SKRect.Create(x + gap, y + gap, wide - gap * 2, high - gap * 2), Bond == Bond.Boards ? 0.002f : 0.01f, tone.At(shade));
        // Highlight along the upper edge.
        Block(canvas, SKRect.Create(x + gap * 2, y + gap * 1.2f, wide - gap * 4, high * 0.08f), 0, tone.At(shade + 0.25f).WithAlpha(0.5f));
        for (int i = 0; i < (Bond == Bond.Boards ? 3 : 0); i++)
            Block(
                canvas,
                SKRect.Create(x + gap + wide * random.Between(0, 0.5f), y + high * random.Between(0.2f, 0.85f), wide * random.Between(0.2f, 0.45f), 0.003f),
                0, tone.Low.WithAlpha(0.25f));
    }
}
