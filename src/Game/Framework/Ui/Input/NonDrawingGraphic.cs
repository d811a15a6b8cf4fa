using SkiaSharp;

namespace Hollyrest;

/// Catches taps and shows nothing.
public class NonDrawingGraphic : Graphic
{
    public override void Draw(SKCanvas canvas, SKRect area) { }
}
