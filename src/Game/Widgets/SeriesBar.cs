using SkiaSharp;

namespace Hollyrest;

/// Progress in a series of gardens: open flowers are completed, and the ring marks the current one.
[KeptInCopies]
public sealed class SeriesBar : Graphic
{
    /// Diameters, in parts of the bar's height.
    const float DoneSize = 0.6f, CurrentSize = 0.78f, NextSize = 0.5f, LaterSize = 0.32f;

    /// Colours of the gardens still to come, and of the background.
    static readonly Color trackColor = Color.Parse("#D3C4F3"), backgroundColor = Color.Parse("#EFE8FB");

    int count = 5, done;

    public int Count { get => count; set => Set(ref count, Math.Max(1, value)); }
    public int Done { get => done; set => Set(ref done, value); }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float unit = area.Height, end = unit * 0.65f, step = count > 1 ? (area.Width - 2 * end) / (count - 1) : 0;
        canvas.DrawRoundRect(area, unit / 2, unit / 2, Paints.Fill(backgroundColor));
        for (int i = 0; i < count - 1; i++)
            canvas.DrawLine(end + i * step, area.MidY, end + (i + 1) * step, area.MidY, Paints.Line(i < done ? Color : trackColor, unit * 0.07f));
        for (int i = 0; i < count; i++)
        {
            var (size, isOpen) = i < done ? (DoneSize, true) : i == done ? (CurrentSize, true) : (i == done + 1 ? NextSize : LaterSize, false);
            var place = SKRect.Create(end + i * step - size * unit / 2, area.MidY - size * unit / 2, size * unit, size * unit);
            canvas.DrawOval(place, Paints.Fill(i < done ? Color : i <= done + 1 ? Color.White : trackColor));
            if (i == done || i == done + 1) DrawRing(canvas, place, unit * 0.055f, i == done ? Color : trackColor);
            place.Inflate(-place.Width * 0.19f, -place.Width * 0.19f);
            if (isOpen) Icon.Draw(canvas, "Flower", place, i < done ? Color.White : Color);
        }
    }

    static void DrawRing(SKCanvas canvas, SKRect place, float width, Color color)
    {
        place.Inflate(-width / 2, -width / 2);
        canvas.DrawOval(place, Paints.Line(color, width));
    }
}
