using SkiaSharp;

namespace Stage;

/// Colours parts of its area: the selected letters of a text.
[KeptInCopies]
public sealed class Highlight : Graphic
{
    readonly List<Rect> parts = [];

    public float Radius { get; set { field = value; Redraw(); } } = 4;

    /// The parts, measured from the pivot.
    internal void Show(IEnumerable<Rect> parts)
    {
        this.parts.Clear();
        this.parts.AddRange(parts);
        Redraw();
    }

    public override void Draw(SKCanvas canvas, SKRect area)
    {
        var own = Rectangle.Area;
        foreach (var part in parts)
        {
            var place = SKRect.Create(part.X - own.X, own.YMax - part.YMax, part.Width, part.Height);
            canvas.DrawRoundRect(place, Radius, Radius, Paints.Fill(Color));
        }
    }
}
