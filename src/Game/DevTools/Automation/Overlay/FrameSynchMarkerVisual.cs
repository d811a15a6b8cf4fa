using SkiaSharp;

namespace Aldervane.Torvane;

/// Draws the time of the run into every frame, to synchronise a screen recording with the log: four marker bars, then 32 bits of hundredths of a second, the
/// lowest bit first and white for 1.
public sealed class FrameSynchMarkerVisual : Graphic
{
    const int Marks = 4, Bits = 32;

    static readonly Color green = new(0, 1, 0), red = new(1, 0, 0);

    public Color[] OutputColors { get; } = [green, red, green, red, .. Enumerable.Repeat(Color.Black, Bits)];

    public override void OnCreate() => ReceivesPointer = false;

    public override void OnLateUpdate()
    {
        int code = (int)Math.Floor((Loop.RealTime + TorvaneRunMetricSet.CurrentRunTimeOffset) * 100);
        for (int i = 0; i < Bits; i++) OutputColors[Marks + i] = (code & 1 << i) > 0 ? Color.White : Color.Black;
        Redraw();
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var paint = new SKPaint();
        float width = area.Width / OutputColors.Length;
        for (int i = 0; i < OutputColors.Length; i++)
        {
            paint.Color = OutputColors[i];
            canvas.DrawRect(i * width, 0, width, area.Height, paint);
        }
    }
}
