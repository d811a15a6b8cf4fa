using System.Numerics;

namespace Hollyrest;

/// Where the rows of a list stand, so that it can be filled anew around what the player looks at.
public sealed class ListPlace
{
    /// Whoever is as near to the top wants to see what is new there.
    const float Top = 16;

    readonly Container list;
    readonly Func<object?, object?> keyOf;

    /// The nearest to the upper edge first: it may be the one that is gone.
    readonly List<(object Key, float Y)> rows = [];

    /// By its key a row is known again, though its data are new. Those without one don't count.
    public ListPlace(Container list, Func<object?, object?> keyOf)
    {
        (this.list, this.keyOf) = (list, keyOf);
        float edge = list.ViewRect.Y;
        if (edge <= Top) return;
        for (int i = 0; i < list.Count; i++)
            if (keyOf(list[i]) is { } key) rows.Add((key, list.GetRect(i).Y));
        rows = [.. rows.OrderBy(row => MathF.Abs(row.Y - edge))];
    }

    /// Once the list is filled. Only what is in sight from there gets a view.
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
