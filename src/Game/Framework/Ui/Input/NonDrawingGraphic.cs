using SkiaSharp;

namespace Hollyrest.Framework.Ui.Input;

/// Catches taps and shows nothing.
public class NonDrawingGraphic : Graphic
{
    public override void Draw(SKCanvas canvas, SKRect area) { }
}
