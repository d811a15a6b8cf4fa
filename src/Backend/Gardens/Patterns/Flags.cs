using SkiaSharp;

namespace Hollyrest.Backend.Gardens;

/// Irregular flagstones, which are the cells of a Voronoi diagram.
sealed record Flags(string Name, ColorRamp Tone, ColorRamp Joint) : Pattern(Name)
{
    /// Stones across the square.
    public int Count { get; init; } = 4;
    public float Gap { get; init; } = 0.012f;

    protected override void Draw(SKCanvas canvas, Random random)
    {
        canvas.Clear(Joint.At(0.5f));
        SKPoint[] middles = [.. Enumerable.Range(0, Count * Count)
            .Select(i => new SKPoint((i % Count + random.Between(0.2f, 0.8f)) / Count, (i / Count + random.Between(0.2f, 0.8f)) / Count))];
        foreach (var middle in middles)
        {
            // Outline of the Voronoi cell: all that is nearer to this stone's middle than to any other.
            SKPoint[] outline = [.. Enumerable.Range(0, 28).Select(i =>
            {
                var way = new SKPoint(MathF.Cos(i * MathF.Tau / 28), MathF.Sin(i * MathF.Tau / 28));
                float reach = 1f / Count;
                foreach (var other in middles)
                    for (int x = -1; x <= 1; x++)
                        for (int y = -1; y <= 1; y++)
                        {
                            var to = other + new SKPoint(x, y) - middle;
                            float apart = to.LengthSquared, along = way.X * to.X + way.Y * to.Y;
                            if (apart > 0 && along > 0) reach = MathF.Min(reach, apart / 2 / along);
                        }
                reach = MathF.Max(0.01f, reach - Gap);
                return new SKPoint(middle.X + way.X * reach, middle.Y + way.Y * reach);
            })];
            float shade = random.Between(0.35f, 0.85f);
            foreach (var (inset, lighter) in (ReadOnlySpan<(float, float)>)[(1, 0), (0.9f, 0.12f)])
                Polygon(
                    canvas,
                    [.. outline.Select(point => new SKPoint(middle.X + (point.X - middle.X) * inset, middle.Y + (point.Y - middle.Y) * inset))],
                    Tone.At(shade + lighter));
        }
    }
}
