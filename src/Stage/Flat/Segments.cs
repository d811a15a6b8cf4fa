using SkiaSharp;

namespace Stage;

/// Progress bar in equal segments that fill one after the other. The segment in progress can have a gradient of its own.
[KeptInCopies]
public sealed class Segments : Graphic
{
    int count = 5;
    float amount, spacing = 8;
    Color trackColor = Color.Black.WithAlpha(0.1f);
    Gradient? gradient, current;

    public int Count { get => count; set => Set(ref count, Math.Max(1, value)); }

    /// How many parts are full; 2.6 is two and a good half.
    public float Amount { get => amount; set => Set(ref amount, value); }

    public float Spacing { get => spacing; set => Set(ref spacing, value); }
    public Color TrackColor { get => trackColor; set => Set(ref trackColor, value); }

    /// Takes the place of the colour, whose alpha still counts.
    public Gradient? Gradient { get => gradient; set => Set(ref gradient, value); }

    /// Gradient of the segment in progress; null for that of the others.
    public Gradient? Current { get => current; set => Set(ref current, value); }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using SKShader? full = gradient?.ToShader(area), begun = (current ?? gradient)?.ToShader(area);
        float width = (area.Width + spacing) / count - spacing, end = area.Height / 2, inner = Math.Min(end, spacing / 2);
        for (int i = 0; i < count; i++)
        {
            var part = SKRect.Create(i * (width + spacing), 0, width, area.Height);
            float left = i == 0 ? end : inner, right = i == count - 1 ? end : inner, share = Math.Clamp(amount - i, 0, 1);
            var radius = new Corners(left, right, right, left);
            if (share < 1) canvas.DrawRoundRect(SharedRoundRect.Of(part, radius), Paints.Fill(trackColor with { A = trackColor.A * Color.A }));
            if (share <= 0) continue;
            int saved = canvas.Save();
            canvas.ClipRect(part with { Right = part.Left + width * share }, antialias: true);
            canvas.DrawRoundRect(SharedRoundRect.Of(part, radius), Paints.Fill(Color, share < 1 ? begun : full));
            canvas.RestoreToCount(saved);
        }
    }
}
