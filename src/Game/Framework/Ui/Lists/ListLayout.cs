using System.Numerics;

namespace Hollyrest;

/// Rows as wide as the list's content.
public class ListLayout(Vector2 spacing = default, Vector2 padding = default) : RowLayout(new(spacing, padding))
{
    protected override Vector2 GetSize(Container container, Layout template, object? data)
    {
        int across = container.CrossAxis;
        var room = container.ViewSize;
        room[across] = container.ContentSize[across] - 2 * Options.Padding[across];
        return template.GetSize(room, data).WithElement(across, room[across]);
    }
}
