using System.Numerics;

namespace Hollyrest;

/// A grid of equally sized cells with a fixed number of columns.
public class GridLayout(int columns = 3) : IContainerLayout
{
    static readonly Vector2 defaultCellSize = new(200);

    public Container? Container { get; set; }

    /// Where the section begins in the list.
    public Vector2 StartPosition { get; set; }

    /// Cells placed in this section so far.
    public int Index { get; set; }

    /// Number of columns, or of rows in a horizontal list.
    public int Columns { get; set; } = columns;

    public Vector2 CellSize { get; set; } = defaultCellSize;
    public LayoutOptions Options { get; set; }

    /// Overrides the column or row of a cell, given its index.
    public Func<int, int>? GetColumnOverride { get; set; }
    /// <inheritdoc cref="GetColumnOverride"/>
    public Func<int, int>? GetRowOverride { get; set; }

    int ScrollAxis => Container?.ScrollAxis ?? 0;

    public void Init(Container container)
    {
        (Container, Index) = (container, 0);
        StartPosition = Vector2.Zero.WithElement(ScrollAxis, container.Size);
    }

    public void Clear() => (Index, StartPosition) = (0, Vector2.Zero);

    public Rect GetRect(Layout? template, object? data) => new(GetPosition(Index++), CellSize);

    public Vector2 GetPosition(int i)
    {
        int column = GetColumnOverride?.Invoke(i) ?? (Columns == 0 ? i : i % Columns);
        int row = GetRowOverride?.Invoke(i) ?? (Columns == 0 ? 0 : i / Columns);
        var cell = ScrollAxis == 1 ? new Vector2(column, row) : new Vector2(row, column);
        return StartPosition + (CellSize + Options.Spacing) * cell + Options.Padding;
    }

    /// The cell size with which the columns fill the list, in the proportions of the template.
    public Vector2 GetCellSize(Container? container, Layout template)
    {
        if (container is null)
        {
            Log.LogChannel("error", Log.Channel.Debug);
            return defaultCellSize;
        }
        int across = container.CrossAxis;
        float free = container.ContentSize[across] - 2 * Options.Padding[across] - Options.Spacing[across] * (Columns - 1);
        return template.RectTransform.Size * (free / Columns / template.RectTransform.Size[across]);
    }
}
