using System.Numerics;

namespace Hollyrest;

/// Rows as wide as the window onto the list, whatever its content is.
public class PrizeLayout(Vector2 spacing = default, Vector2 padding = default) : RowLayout(new(spacing, padding))
{
    public Rect GetRect(Layout? template, object? data, int index) => GetRect(template, data);

    protected override Vector2 GetSize(Container container, Layout template, object? data)
    {
        var (view, size) = (container.ViewSize, template.GetSize(container.ViewSize, data));
        // Only an upright list keeps its padding free on both sides.
        return container.ScrollAxis == 1 ? new(view.X - 2 * Options.Padding.X, size.Y) : new(size.X, view.Y);
    }
}
