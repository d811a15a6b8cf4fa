namespace Stage;

/// Lays out children side by side, from left to right.
[KeptInCopies]
public sealed class Row : Strip
{
    private protected override float MeasureWidth(List<Slot> slots) => TotalSpacing(slots) + slots.Sum(slot => slot.Width);

    private protected override float MeasureHeight(List<Slot> slots, float width)
    {
        float[] widths = Widths(slots, width);
        float height = 0;
        for (int i = 0; i < slots.Count; i++) height = Math.Max(height, slots[i].HeightFor(widths[i]));
        return height;
    }

    private protected override void Place(List<Slot> slots, Rect room)
    {
        float[] widths = Widths(slots, room.Width);
        float x = room.X + (room.Width - TotalSpacing(slots) - widths.Sum()) * Align.HorizontalFraction();
        for (int i = 0; i < slots.Count; i++)
        {
            var slot = slots[i];
            float height = Stretch || slot.IsStretched || slot.FillsHeight ? room.Height : slot.HeightFor(widths[i]);
            slot.Place(x, room.Y + (room.Height - height) * Align.VerticalFraction(), widths[i], height);
            x += widths[i] + Spacing;
        }
    }

    float[] Widths(List<Slot> slots, float room)
    {
        room -= TotalSpacing(slots);
        var widths = new float[slots.Count];
        if (Even) { widths.AsSpan().Fill(room / slots.Count); return widths; }

        var shares = new float[slots.Count];
        for (int i = 0; i < widths.Length; i++)
        {
            shares[i] = slots[i].WidthShare;
            widths[i] = shares[i] > 0 ? slots[i].MinWidth : slots[i].Width;
        }
        if (widths.Sum() > room) Shrink(slots, widths, room);
        else Share(widths, shares, room);
        return widths;
    }

    /// Shrinks the texts to make the row fit, each in proportion to its width but not below its minimum.
    static void Shrink(List<Slot> slots, float[] widths, float room)
    {
        float tooMuch = widths.Sum() - room, texts = 0;
        for (int i = 0; i < widths.Length; i++)
            if (slots[i].CanShrink) texts += widths[i];
        // Empty texts can't shrink, and would cause a division by zero.
        if (texts == 0) return;
        for (int i = 0; i < widths.Length; i++)
            if (slots[i].CanShrink) widths[i] = Math.Max(slots[i].MinWidth, widths[i] - tooMuch * widths[i] / texts);
    }
}
