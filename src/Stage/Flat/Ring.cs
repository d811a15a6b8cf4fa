using SkiaSharp;

namespace Stage;

/// A ring with round ends that shows an amount, clockwise from the top.
[KeptInCopies]
public class Ring : Image
{
    float thickness = 8;
    Color trackColor = Color.Clear;
    Gradient? gradient;

    public float Thickness { get => thickness; set => Set(ref thickness, value); }

    /// Colour of the whole ring, behind the filled part.
    public Color TrackColor { get => trackColor; set => Set(ref trackColor, value); }

    /// Takes the place of the filled part's colour, whose alpha still counts.
    public Gradient? Gradient { get => gradient; set => Set(ref gradient, value); }

    internal override bool CanFadeByColor => trackColor.A <= 0;

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        float inset = thickness / 2;
        area = area.AspectFit(new(1, 1));
        area.Inflate(-inset, -inset);
        if (area.Width <= 0) return;
        if (trackColor.A > 0) canvas.DrawOval(area, Paints.Line(trackColor with { A = trackColor.A * Color.A }, thickness));
        if (FillAmount <= 0) return;
        using var shader = gradient?.ToShader(area);
        var color = gradient is null ? Color : Color.White.WithAlpha(Color.A);
        if (FillAmount >= 1) canvas.DrawOval(area, Paints.Line(color, thickness, shader: shader));
        else canvas.DrawArc(area, -90, FillAmount * 360, false, Paints.Line(color, thickness, SKStrokeCap.Round, shader));
    }
}
