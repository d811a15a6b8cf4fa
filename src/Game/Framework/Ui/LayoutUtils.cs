using System.Numerics;

namespace Tollmere.UI;

/// Lines children up along one axis of their parent; across it they stay where they are. Children whose Sizing is ignored keep their place and size.
public static class LayoutUtils
{
    /// Places the child at end, and advances end by the child's length.
    public static void SetChild(Rectangle parent, Rectangle child, Axis axis, ref Vector2 end)
    {
        var place = RectTransformUtilities.GetRelativePosition(parent, child);
        RectTransformUtilities.SetRelativePosition(parent, child, axis == Axis.Vertical ? place with { Y = -end.Y } : place with { X = end.X });
        end[(int)axis] += child.Size[(int)axis];
    }

    public static void AlignChildren(Rectangle parent, Axis axis, List<Rectangle>? children, bool grow = false, LayoutOptions options = default)
    {
        if (children.IsEmpty()) return;
        if (grow) SetLength(parent, axis, GetTotalSize(children, axis, options)[(int)axis] + 2 * options.Padding[(int)axis]);
        Walk(parent, axis, children, options.Padding[(int)axis], options.Spacing[(int)axis]);
    }

    /// Gives all children the same share of the parent's length.
    public static void ExpandAll(Rectangle parent, Axis axis, List<Rectangle>? children, LayoutOptions options = default)
    {
        if (children.IsEmpty()) return;
        float share = Free(parent, axis, children, options) / children.Count;
        Walk(parent, axis, children, options.Padding[(int)axis], options.Spacing[(int)axis], _ => share);
    }

    /// The last child takes what the others leave.
    public static void ExpandLast(Rectangle parent, Axis axis, List<Rectangle>? children, LayoutOptions options = default)
    {
        if (children.IsEmpty()) return;
        var end = Walk(parent, axis, children[..^1], 0, options.Spacing[(int)axis]);
        SetLength(children[^1], axis, parent.Size[(int)axis] - MathF.Abs(end[(int)axis]));
        SetChild(parent, children[^1], axis, ref end);
    }

    /// The children to expand share what the others leave.
    public static void ExpandSome(Rectangle parent, Axis axis, List<Rectangle>? children, List<Rectangle> expand, LayoutOptions options = default)
    {
        if (children.IsEmpty()) return;
        var others = children.FindAll(child => !expand.Contains(child));
        float taken = GetTotalSize(others, axis)[(int)axis];
        float share = (Free(parent, axis, children, options) - taken) / expand.Count;
        Walk(parent, axis, children, options.Padding[(int)axis], options.Spacing[(int)axis], child => expand.Contains(child) ? share : null);
    }

    /// Spreads the children from one end to the other.
    public static void ExpandSpace(Rectangle parent, Axis axis, List<Rectangle>? children, LayoutOptions options = default)
    {
        if (children.IsEmpty()) return;
        float free = parent.Size[(int)axis] - 2 * options.Padding[(int)axis] - GetTotalSize(children, axis)[(int)axis];
        // Avoids a division by zero for a single child.
        Walk(parent, axis, children, options.Padding[(int)axis], free / Math.Max(1, children.Count - 1));
    }

    /// Spreads the children, with padding at both ends.
    public static void ExpandSpaceAndPadding(Rectangle parent, Axis axis, List<Rectangle>? children, LayoutOptions options = default)
    {
        if (children.IsEmpty()) return;
        var (gap, padding) = GetExpandedSpaceAndPaddingSize(parent, axis, children);
        Walk(parent, axis, children, padding, gap);
    }

    public static (float Gap, float Padding) GetExpandedSpaceAndPaddingSize(Rectangle parent, Axis lengthAxis, List<Rectangle> children)
    {
        float free = parent.Size[(int)lengthAxis] - GetTotalSize(children, lengthAxis)[(int)lengthAxis];
        if (children.Count < 2) return (0, free / 2);
        int gaps = children.Count - 1;
        float padding = free / gaps * 0.5f;
        return ((free - 2 * padding) / gaps, padding);
    }

    /// Size of all children: along the axis their sum with the gaps, across it the largest one with its padding.
    public static Vector2 GetTotalSize(List<Rectangle>? children, Axis axis, LayoutOptions options = default)
    {
        if (children.IsEmpty()) return 2 * options.Padding;
        int along = (int)axis, across = 1 - along;
        Vector2 total = default;
        foreach (var child in children)
        {
            if (IsIgnored(child)) continue;
            total[along] += child.Size[along] + options.Spacing[along];
            total[across] = MathF.Max(total[across], options.Padding[across] + child.Size[across]);
        }
        total[along] -= options.Spacing[along];
        return total;
    }

    public static Vector2 InvertX(Vector2 v) => v with { X = -v.X };
    public static Vector2 InvertY(Vector2 v) => v with { Y = -v.Y };

    /// Places the children one after the other, resizing those for which length returns a value. Returns the position after the last gap.
    static Vector2 Walk(Rectangle parent, Axis axis, List<Rectangle> children, float start, float gap, Func<Rectangle, float?>? length = null)
    {
        Vector2 end = default;
        end[(int)axis] = start;
        foreach (var child in children)
        {
            if (IsIgnored(child)) continue;
            if (length?.Invoke(child) is { } wanted) SetLength(child, axis, wanted);
            SetChild(parent, child, axis, ref end);
            end[(int)axis] += gap;
        }
        return end;
    }

    /// Length of the parent minus padding and gaps.
    static float Free(Rectangle parent, Axis axis, List<Rectangle> children, LayoutOptions options) =>
        parent.Size[(int)axis] - 2 * options.Padding[(int)axis] - options.Spacing[(int)axis] * (children.Count - 1);

    static void SetLength(Rectangle r, Axis axis, float length) => r.Size = r.Size.WithElement((int)axis, length);

    static bool IsIgnored(Rectangle child) => child.Object.Get<Sizing>() is { Ignored: true };

    // ---- rows and cells of a list ----

    public static bool IsInFullView(Layout layout) =>
        layout.Object.Above<Container>() is { } container && RectTransformUtilities.FullyContains(container.Viewport, layout.RectTransform);

    public static float GetRawColumnAmount(GridLayout grid, float itemSize, float containerWidth, float spacing) => containerWidth / (itemSize + spacing);

    /// A grid with as many columns as fit, in the middle of the width.
    public static GridLayout SetGridWithDynamicSpacing(Layout itemLayout, float containerWidth, LayoutOptions options)
    {
        var size = itemLayout.GetSize();
        var grid = new GridLayout { CellSize = size };
        float spacing = options.Spacing.X;
        float columns = GetRawColumnAmount(grid, size.X, containerWidth, spacing);
        if (columns < 3) columns = GetRawColumnAmount(grid, size.X, containerWidth, spacing *= 0.5f);
        grid.Columns = (int)MathF.Floor(columns);
        float left = (spacing + (size.X + spacing) * (columns - grid.Columns)) * 0.5f;
        grid.Options = new(options.Spacing with { X = spacing }, options.Padding with { X = left });
        return grid;
    }

    public static int FindRowStartIndex(Container container, int index)
    {
        if (!container.IsValidIndex(index)) return 0;
        float y = container.GetRect(index).Y;
        while (index > 0 && container.GetRect(index - 1).Y >= y) index--;
        return index;
    }
}
