using SkiaSharp;

namespace Hollyrest;

/// Ground with a wide arc for its upper edge.
[KeptInCopies]
public sealed class Hill : Graphic
{
    float rise = 30;
    Gradient? gradient;

    /// How much higher its middle is than its sides.
    public float Rise { get => rise; set => Set(ref rise, value); }

    /// Takes the place of the colour, whose alpha still counts.
    public Gradient? Gradient { get => gradient; set => Set(ref gradient, value); }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        using var ground = new SKPathBuilder();
        ground.MoveTo(area.Left, area.Top + rise);
        ground.QuadTo(area.MidX, area.Top - rise, area.Right, area.Top + rise);
        ground.LineTo(area.Right, area.Bottom);
        ground.LineTo(area.Left, area.Bottom);
        ground.Close();
        using var path = ground.Detach();
        using var shader = gradient?.ToShader(area);
        canvas.DrawPath(path, Paints.Fill(Color, shader));
    }
}
