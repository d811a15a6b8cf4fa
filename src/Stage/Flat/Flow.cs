using System.Numerics;

namespace Stage;

/// Lays out children side by side and wraps them into further lines, like words.
[KeptInCopies]
public sealed class Flow : Arranger
{
    Vector2 spacing;

    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    private protected override float MeasureWidth(List<Slot> slots) => Math.Max(0, slots.Sum(slot => slot.Width + spacing.X) - spacing.X);

    private protected override float MeasureHeight(List<Slot> slots, float width) =>
        Math.Max(0, Lines(slots, width).Sum(line => HeightOf(line, width) + spacing.Y) - spacing.Y);

    private protected override void Place(List<Slot> slots, Rect room)
    {
        float y = room.Y + (room.Height - MeasureHeight(slots, room.Width)) * Align.VerticalFraction();
        foreach (var line in Lines(slots, room.Width))
        {
            float height = HeightOf(line, room.Width), x = room.X + MathF.Max(0, room.Width - MeasureWidth(line)) * Align.HorizontalFraction();
            foreach (var slot in line)
            {
                float width = Math.Min(slot.Width, room.Width), own = slot.HeightFor(width);
                slot.Place(x, y + (height - own) / 2, width, own);
                x += width + spacing.X;
            }
            y += height + spacing.Y;
        }
    }

    static float HeightOf(List<Slot> line, float room) => line.Max(slot => slot.HeightFor(Math.Min(slot.Width, room)));

    /// A child that is wider than the room has a line to itself.
    List<List<Slot>> Lines(List<Slot> slots, float room)
    {
        const float Hair = 0.01f;
        List<List<Slot>> lines = [];
        float x = 0;
        foreach (var slot in slots)
        {
            if (lines.Count == 0 || x + slot.Width > room + Hair)
            {
                lines.Add([]);
                x = 0;
            }
            lines[^1].Add(slot);
            x += slot.Width + spacing.X;
        }
        return lines;
    }
}
