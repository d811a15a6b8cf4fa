using SkiaSharp;

namespace Stage;

/// A ring with round ends that shows an amount, clockwise from the top.
[Kept]
public class Ring : Image
{
    float thickness = 8;
    Color trackColor = Color.Clear;

    public float Thickness { get => thickness; set => Set(ref thickness, value); }

    /// Of the whole ring, behind the filled part.
    public Color TrackColor { get => trackColor; set => Set(ref trackColor, value); }

    internal override bool FadesByColor => trackColor.A <= 0;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float inset = thickness / 2;
        area = area.AspectFit(new(1, 1));
        area.Inflate(-inset, -inset);
        if (area.Width <= 0) return;
        if (trackColor.A > 0) canvas.DrawOval(area, Paints.Line(trackColor with { A = trackColor.A * Color.A }, thickness));
        if (FillAmount >= 1) canvas.DrawOval(area, Paints.Line(Color, thickness));
        else if (FillAmount > 0) canvas.DrawArc(area, -90, FillAmount * 360, false, Paints.Line(Color, thickness, SKStrokeCap.Round));
    }
}
