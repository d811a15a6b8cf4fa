using System.Numerics;
using SkiaSharp;

namespace Stage;

/// Something visible on the canvas: a picture, a shape, an icon, a text.
[Kept]
public abstract class Graphic : Component
{
    Color color = Color.White;

    /// Multiplies what the graphic draws.
    public Color Color { get => color; set => Set(ref color, value); }

    /// Whether a pointer can hit it; events go to the nearest receiver on the object or above.
    public bool ReceivesPointer { get; set; } = true;

    /// Draws into the area, whose upper left corner is the origin; y grows downwards, one unit is one canvas unit.
    public abstract void Draw(SKCanvas canvas, SKRect area);

    /// Whether there is something to draw on the ground beneath it. Others that stand beside it lie over that.
    internal virtual bool ThrowsShadow => false;
    internal virtual void DrawOnGround(SKCanvas canvas, SKRect area) { }

    /// What Draw may touch of the canvas, where it goes beyond the area.
    public virtual SKRect Extent(SKRect area) => area;

    /// Whether it looks the same until it is changed, whatever happens behind it.
    internal virtual bool IsStill => true;

    /// Whether fading it is the same as drawing it in a faded colour, because nothing in it overlaps.
    internal virtual bool FadesByColor => false;

    /// Whether a point, measured from the pivot, counts as a hit.
    public virtual bool IsHit(Vector2 point) => Rectangle.Area.Contains(point);

    /// Sets a field that the picture depends on.
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    protected void Redraw() => Object?.Changed();
}
