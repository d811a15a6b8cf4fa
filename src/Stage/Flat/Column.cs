namespace Stage;

/// Lays out children below each other, from top to bottom.
[KeptInCopies]
public sealed class Column : Strip
{
    private protected override float MeasureWidth(List<Slot> slots) =>
        slots.Count == 0 ? 0 : slots.Max(static slot => slot.IsStretched ? slot.MinWidth : slot.Width);

    private protected override float MeasureHeight(List<Slot> slots, float width) =>
        TotalSpacing(slots) + slots.Sum(slot => slot.HeightFor(WidthOf(slot, width)));

    private protected override void Place(List<Slot> slots, Rect room)
    {
        float[] heights = Heights(slots, room);
        float y = room.Y + (room.Height - TotalSpacing(slots) - heights.Sum()) * Align.VerticalFraction();
        for (int i = 0; i < slots.Count; i++)
        {
            float width = WidthOf(slots[i], room.Width);
            slots[i].Place(room.X + (room.Width - width) * Align.HorizontalFraction(), y, width, heights[i]);
            y += heights[i] + Spacing;
        }
    }

    /// Texts are limited to the column's width, so that they wrap instead of overflowing.
    float WidthOf(Slot slot, float room) =>
        Stretch || slot.IsStretched || slot.FillsWidth ? room : slot.CanShrink ? Math.Min(slot.Width, Math.Max(room, slot.MinWidth)) : slot.Width;

    float[] Heights(List<Slot> slots, Rect room)
    {
        float free = room.Height - TotalSpacing(slots);
        var heights = new float[slots.Count];
        if (Even) { heights.AsSpan().Fill(free / slots.Count); return heights; }
        var shares = new float[slots.Count];
        for (int i = 0; i < heights.Length; i++)
        {
            shares[i] = slots[i].HeightShare;
            heights[i] = slots[i].HeightFor(WidthOf(slots[i], room.Width));
        }
        Share(heights, shares, free);
        return heights;
    }
}
