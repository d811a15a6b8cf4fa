using System.Numerics;
using SkiaSharp;

namespace Stage;

/// Something visible on the canvas: a picture, a shape, an icon, a text.
[KeptInCopies]
public abstract class Graphic : Component
{
    Color color = Color.White;

    /// Multiplies what the graphic draws.
    public Color Color { get => color; set => Set(ref color, value); }

    /// Whether a pointer can hit it; events go to the nearest receiver on the object or above.
    public bool ReceivesPointer { get; set; } = true;

    /// Draws into the area, whose upper left corner is the origin; y grows downwards, one unit is one canvas unit.
    public abstract void Draw(SKCanvas canvas, SKRect area);

    /// Whether the graphic has a drop shadow, which is drawn separately. Where children are laid out side by side, their shadows are drawn first, beneath all
    /// of them.
    internal virtual bool HasDropShadow => false;
    internal virtual void DrawDropShadow(SKCanvas canvas, SKRect area) { }

    /// Bounds of everything that Draw may touch, which can exceed the area.
    public virtual SKRect Extent(SKRect area) => area;

    /// Whether the graphic looks the same until one of its properties changes. False for live pictures, and for a blur of what lies behind it.
    internal virtual bool IsStatic => true;

    /// Whether fading it is the same as drawing it in a faded colour, because nothing in it overlaps.
    internal virtual bool CanFadeByColor => false;

    /// Whether a point, measured from the pivot, counts as a hit.
    public virtual bool IsHit(Vector2 point) => Rectangle.Area.Contains(point);

    /// Sets a field and redraws the canvas if the value has changed.
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    protected void Redraw() => Object?.Changed();
}
