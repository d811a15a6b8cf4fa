using SkiaSharp;

namespace Stage;

/// Page indicator: a row of dots for the steps of something short, in which the current dot is longer.
[KeptInCopies]
public sealed class Dots : Graphic
{
    const float Gap = 0.75f, Long = 2.9f;

    int count = 3;
    float current;
    Color trackColor = Color.Black.WithAlpha(0.1f);

    public int Count { get => count; set => Set(ref count, value); }

    /// Index of the current dot, from 0. A fraction is a transition, in which two dots share the extra length.
    public float Current { get => current; set => Set(ref current, value); }

    /// Colour of the dots after the current one.
    public Color TrackColor { get => trackColor; set => Set(ref trackColor, value); }

    internal override bool CanFadeByColor => true;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        // The total width always contains one long dot, also during a transition.
        float all = count + (count - 1) * Gap + Long - 1, size = Math.Min(area.Height, area.Width / all), x = area.MidX - size * all / 2;
        for (int i = 0; i < count; i++)
        {
            float on = Math.Clamp(1 - Math.Abs(i - current), 0, 1), width = size * (1 + on * (Long - 1));
            var color = i <= current ? Color : Color.Lerp(trackColor with { A = trackColor.A * Color.A }, Color, on);
            canvas.DrawRoundRect(SKRect.Create(x, area.MidY - size / 2, width, size), size / 2, size / 2, Paints.Fill(color));
            x += width + size * Gap;
        }
    }
}
