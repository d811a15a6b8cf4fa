using System.Numerics;

namespace Hollyrest;

/// Places rows that are as wide as the viewport, however wide the list's content is.
public class PrizeLayout(Vector2 spacing = default, Vector2 padding = default) : RowLayout(new(spacing, padding))
{
    public Rect GetRect(Layout? template, object? data, int index) => GetRect(template, data);

    protected override Vector2 GetSize(Container container, Layout template, object? data)
    {
        var (view, size) = (container.ViewSize, template.GetSize(container.ViewSize, data));
        // Only a vertical list subtracts the padding on both sides.
        return container.ScrollAxis == 1 ? new(view.X - 2 * Options.Padding.X, size.Y) : new(size.X, view.Y);
    }
}
