using SkiaSharp;

namespace Stage;

/// A row of stars of which an amount is filled, such as 4.6 of 5.
[KeptInCopies]
public sealed class Stars : Graphic
{
    /// A star with rounded points, in a square of size 1.
    static readonly SKPath star = Draw();

    int count = 5;
    float amount = 5, gap = 0.16f, arc, outlineWidth;
    Color trackColor = Color.Clear, outlineColor = Color.White;
    Gradient? gradient;

    public int Count { get => count; set => Set(ref count, Math.Max(1, value)); }
    public float Amount { get => amount; set => Set(ref amount, value); }

    /// Gap between two stars, as a fraction of a star's size.
    public float Gap { get => gap; set => Set(ref gap, value); }

    /// Curvature of the row: 0 is straight, 1 a full arc. The stars in the middle are the largest.
    public float Arc { get => arc; set => Set(ref arc, value); }

    /// Takes the place of the colour, whose alpha still counts.
    public Gradient? Gradient { get => gradient; set => Set(ref gradient, value); }

    /// Colour of the part that isn't filled.
    public Color TrackColor { get => trackColor; set => Set(ref trackColor, value); }

    public float OutlineWidth { get => outlineWidth; set => Set(ref outlineWidth, value); }
    public Color OutlineColor { get => outlineColor; set => Set(ref outlineColor, value); }

    internal override bool CanFadeByColor => outlineWidth <= 0;

    public override SKRect Extent(SKRect area)
    {
        float more = outlineWidth + arc * area.Height;
        area.Inflate(more, more);
        return area;
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float size = Math.Min(area.Height, area.Width / (count + (count - 1) * gap));
        using var shader = gradient?.ToShader(new(0, 0, 1, 1));
        for (int i = 0; i < count; i++)
        {
            float aside = count > 1 ? 2f * i / (count - 1) - 1 : 0, scale = size * (1 + arc * (0.25f - 0.32f * MathF.Abs(aside)));
            int saved = canvas.Save();
            canvas.Translate(area.MidX + (i - (count - 1) / 2f) * size * (1 + gap), area.MidY + arc * size * (0.4f * aside * aside - 0.2f));
            canvas.RotateDegrees(arc * aside * 13);
            canvas.Scale(scale);
            canvas.Translate(-0.5f, -0.5f);
            DrawStar(canvas, Math.Clamp(amount - i, 0, 1), scale, shader);
            canvas.RestoreToCount(saved);
        }
    }

    void DrawStar(SKCanvas canvas, float share, float size, SKShader? shader)
    {
        if (outlineWidth > 0)
            canvas.DrawPath(star, Paints.Line(outlineColor with { A = outlineColor.A * Color.A }, outlineWidth * 2 / size, SKStrokeCap.Round));
        if (share < 1) canvas.DrawPath(star, Paints.Fill(trackColor with { A = trackColor.A * Color.A }));
        if (share <= 0) return;
        int saved = canvas.Save();
        canvas.ClipRect(new(0, 0, share, 1), antialias: true);
        canvas.DrawPath(star, Paints.Fill(Color, shader));
        canvas.RestoreToCount(saved);
    }

    static SKPath Draw()
    {
        SKPoint[] points = [.. Enumerable.Range(0, 10).Select(static i =>
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.PI / 5);
            float reach = i % 2 == 0 ? 0.535f : 0.27f;
            return new SKPoint(0.5f + sine * reach, 0.53f - cosine * reach);
        })];
        using var path = new SKPathBuilder();
        for (int i = 0; i < points.Length; i++)
        {
            SKPoint before = points[(i + 9) % 10], at = points[i], after = points[(i + 1) % 10];
            float round = i % 2 == 0 ? 0.36f : 0.14f;
            var from = Between(at, before, round);
            if (i == 0) path.MoveTo(from); else path.LineTo(from);
            path.QuadTo(at, Between(at, after, round));
        }
        path.Close();
        return path.Detach();
    }

    static SKPoint Between(SKPoint from, SKPoint to, float share) => new(from.X + (to.X - from.X) * share, from.Y + (to.Y - from.Y) * share);
}
