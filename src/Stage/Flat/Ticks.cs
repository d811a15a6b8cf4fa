using SkiaSharp;

namespace Stage;

/// A tick for everything that is done, and an empty place for what isn't yet.
[KeptInCopies]
public sealed class Ticks : Graphic
{
    const float Gap = 0.35f;

    int count = 3, done;
    Color trackColor = Color.Black.WithAlpha(0.1f);

    public int Count { get => count; set => Set(ref count, value); }
    public int Done { get => done; set => Set(ref done, value); }
    public Color TrackColor { get => trackColor; set => Set(ref trackColor, value); }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float size = Math.Min(area.Height, area.Width / (count + (count - 1) * Gap));
        for (int i = 0; i < count; i++)
        {
            var place = SKRect.Create(i * size * (1 + Gap), area.MidY - size / 2, size, size);
            canvas.DrawOval(place, Paints.Fill(i < done ? Color : trackColor with { A = trackColor.A * Color.A }));
            place.Inflate(-size * 0.2f, -size * 0.2f);
            if (i < done) Icon.Draw(canvas, "CheckBold", place, Color.White with { A = Color.A });
        }
    }
}
