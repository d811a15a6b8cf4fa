using System.Numerics;

namespace Stage;

/// Lays out children in cells of equal width, row by row. An incomplete last row is aligned like the others.
[KeptInCopies]
public sealed class Grid : Arranger
{
    int columns;
    Vector2 cellSize, spacing;

    /// 0 puts as many cells into a row as fit.
    public int Columns { get => columns; set => Set(ref columns, value); }

    /// A width of 0 shares the grid's own among the columns; a height of 0 is that of the highest child in the row.
    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }

    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    private protected override float MeasureWidth(List<Slot> slots)
    {
        int count = columns > 0 ? columns : slots.Count;
        float cell = cellSize.X > 0 || slots.Count == 0 ? cellSize.X : slots.Max(static slot => slot.Width);
        return Math.Max(0, count * (cell + spacing.X) - spacing.X);
    }

    private protected override float MeasureHeight(List<Slot> slots, float width)
    {
        var (count, cell) = Cells(slots, width);
        float height = -spacing.Y;
        for (int first = 0; first < slots.Count; first += count) height += HeightOf(slots, first, count, cell) + spacing.Y;
        return Math.Max(0, height);
    }

    private protected override void Place(List<Slot> slots, Rect room)
    {
        var (count, cell) = Cells(slots, room.Width);
        float y = room.Y + (room.Height - MeasureHeight(slots, room.Width)) * Align.VerticalFraction();
        for (int first = 0; first < slots.Count; first += count)
        {
            float height = HeightOf(slots, first, count, cell);
            int end = Math.Min(first + count, slots.Count);
            float left = room.X + (room.Width - (end - first) * (cell + spacing.X) + spacing.X) * Align.HorizontalFraction();
            for (int i = first; i < end; i++)
                slots[i].Place(left + (i - first) * (cell + spacing.X), y, cell, height);
            y += height + spacing.Y;
        }
    }

    (int Count, float Width) Cells(List<Slot> slots, float room)
    {
        float wanted = cellSize.X > 0 || slots.Count == 0 ? cellSize.X : slots.Max(static slot => slot.Width);
        int count = columns > 0 ? columns : Math.Max(1, (int)((room + spacing.X + 0.01f) / Math.Max(1, wanted + spacing.X)));
        return (count, cellSize.X > 0 ? cellSize.X : (room + spacing.X) / count - spacing.X);
    }

    float HeightOf(List<Slot> slots, int first, int count, float width)
    {
        if (cellSize.Y > 0) return cellSize.Y;
        float height = 0;
        for (int i = first; i < Math.Min(first + count, slots.Count); i++) height = Math.Max(height, slots[i].HeightFor(width));
        return height;
    }
}
