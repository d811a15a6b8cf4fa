using System.Numerics;

namespace Hollyrest;

/// Keeps the scroll position of a list while it is refilled, relative to the rows that the player was looking at.
public sealed class ScrollAnchor
{
    /// Within this distance from its top, a list stays at the top and shows new rows.
    const float Top = 16;

    readonly Container list;
    readonly Func<object?, object?> keyOf;

    /// The nearest to the upper edge comes first. If that row is gone after the refill, the next one is used.
    readonly List<(object Key, float Y)> rows = [];

    /// keyOf identifies a row across the refill, when its data is a new object. Rows with a null key are ignored.
    public ScrollAnchor(Container list, Func<object?, object?> keyOf)
    {
        (this.list, this.keyOf) = (list, keyOf);
        float edge = list.ViewRect.Y;
        if (edge <= Top) return;
        for (int i = 0; i < list.Count; i++)
            if (keyOf(list[i]) is { } key) rows.Add((key, list.GetRect(i).Y));
        rows = [.. rows.OrderBy(row => MathF.Abs(row.Y - edge))];
    }

    /// Restores the scroll position once the list is filled. Views are created afterwards, only for the rows visible there.
    public void Return()
    {
        foreach (var (key, before) in rows)
        {
            int index = list.FindIndex(row => key.Equals(keyOf(row)));
            if (index < 0) continue;
            list.Content.AnchoredPosition += new Vector2(0, list.GetRect(index).Y - before);
            break;
        }
        list.RefreshLayouts();
    }
}
