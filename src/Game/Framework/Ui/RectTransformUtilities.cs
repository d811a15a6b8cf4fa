using System.Numerics;

namespace Hollyrest;

/// Sizes, places and compares rectangles. Relative positions lie between upper left corners, x to the right and y upwards.
public static class RectTransformUtilities
{
    /// Returns the offset from a's upper left corner to b's.
    public static Vector2 GetRelativePosition(Rectangle a, Rectangle b) => PivotIn(a, b) - CornerOf(a) + CornerOf(b);

    /// Places b, a child of a, so that its upper left corner has this offset from a's.
    public static Vector2 SetRelativePosition(Rectangle a, Rectangle b, Vector2 offset) => b.LocalPosition = offset + CornerOf(a) - CornerOf(b);

    /// Brings b's pivot to the offset in a's space.
    public static Vector2 SetRelativePositionWithoutPivot(Rectangle a, Rectangle b, Vector3 offset)
    {
        b.Object.LocalPosition += offset - Vector3.Transform(b.Object.Position, a.Object.FromWorld);
        return b.Object.Position.AsVector2();
    }

    /// The upper left corner, from the pivot, as a fraction of the size.
    public static Vector2 ConvertTopLeft(Vector2 pivot) => new(-pivot.X, 1 - pivot.Y);

    static Vector2 CornerOf(Rectangle r) => ConvertTopLeft(r.Pivot) * r.Size;

    /// Float precision: the position of a direct child is read as it is, since far down a long list a conversion through world space is inaccurate.
    static Vector2 PivotIn(Rectangle a, Rectangle b) => b.Object.Parent == a.Object ? b.LocalPosition : a.ToLocal(b.Object.Position.AsVector2());

    /// An empty rectangle in the same place, right before its source.
    public static Rectangle Clone(Rectangle source)
    {
        var clone = SceneObject.Flat(source.Object.Name, source.Object.Parent);
        clone.SiblingIndex = source.Object.SiblingIndex;
        return CopyTo(source, clone.Rectangle!);
    }

    public static Rectangle CopyTo(Rectangle source, Rectangle target)
    {
        (target.Pivot, target.AnchorMin, target.AnchorMax) = (source.Pivot, source.AnchorMin, source.AnchorMax);
        (target.AnchoredPosition, target.SizeDelta) = (source.AnchoredPosition, source.SizeDelta);
        return target;
    }

    public static void SetSize(this Rectangle r, Vector2 size) => r.Size = size;
    public static void SetSize(this Rectangle r, float size) => r.Size = new(size);
    public static void SetWidth(this Rectangle r, float width) => r.Width = width;
    public static void SetHeight(this Rectangle r, float height) => r.Height = height;
    public static void AddHeight(this Rectangle r, float difference) => r.Height += difference;

    public static void SetLeft(this Rectangle r, float distance) => r.OffsetMin = r.OffsetMin with { X = distance };
    public static void SetRight(this Rectangle r, float distance) => r.OffsetMax = r.OffsetMax with { X = -distance };
    public static void SetTop(this Rectangle r, float distance) => r.OffsetMax = r.OffsetMax with { Y = -distance };
    public static void SetBottom(this Rectangle r, float distance) => r.OffsetMin = r.OffsetMin with { Y = distance };

    /// Lets the rectangle grow and shrink with its parent.
    public static void Expand(this Rectangle r) => (r.AnchorMin, r.AnchorMax, r.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);

    /// Sets both anchors on one axis, as fractions of the parent's size. Without a second value both are the same.
    public static void SetAnchors(this Rectangle r, Axis axis, float from, float to = -1)
    {
        r.AnchorMin = r.AnchorMin.WithElement((int)axis, from);
        r.AnchorMax = r.AnchorMax.WithElement((int)axis, to > 0 ? to : from);
    }

    public static void SetPivot(this Rectangle r, Axis axis, float fraction) => r.Pivot = r.Pivot.WithElement((int)axis, fraction);

    public static Rect RectTransformToScreenSpace(this Rectangle r)
    {
        var size = r.Size * r.Object.WorldScale.AsVector2();
        return new(r.Object.Position.AsVector2() - size * r.Pivot, size);
    }

    public static Rect GetWorldRect(this Rectangle r)
    {
        var corners = r.WorldCorners;
        return new(corners.LowerLeft, corners.UpperRight - corners.LowerLeft);
    }

    public static bool FullyContains(Rectangle bounds, Rectangle r)
    {
        Rect outer = GetWorldRect(bounds), inner = GetWorldRect(r);
        return outer.XMin <= inner.XMin && outer.XMax >= inner.XMax && outer.YMin <= inner.YMin && outer.YMax >= inner.YMax;
    }

    /// Points on any edge count as inside.
    public static bool ContainsPoint(Rectangle bounds, Vector2 point)
    {
        var area = GetWorldRect(bounds);
        return area.XMin <= point.X && point.X <= area.XMax && area.YMin <= point.Y && point.Y <= area.YMax;
    }

    /// Moves the rectangle the shortest distance that brings it inside the bounds. One that is too large is only aligned with one of their edges.
    public static void MoveInside(Rectangle bounds, Rectangle r)
    {
        Rect outer = GetWorldRect(bounds), inner = GetWorldRect(r);
        r.Object.Position += new Vector3(Way(outer.XMin, outer.XMax, inner.XMin, inner.XMax), Way(outer.YMin, outer.YMax, inner.YMin, inner.YMax), 0);

        static float Way(float outerMin, float outerMax, float min, float max) => outerMin > min ? outerMin - min : outerMax < max ? outerMax - max : 0;
    }

    /// Moves the rectangle until its corner lies on the target's, plus the offset. Corners are numbered clockwise from the lower left: 0 to 3.
    public static void AlignWithRectCorner(Rectangle r, Rectangle? target, int corner, Vector2 offset)
    {
        if (target is not null) r.AnchoredPosition += Corner(target, corner) - Corner(r, corner) + offset;

        static Vector2 Corner(Rectangle r, int corner) => corner switch
        {
            <= 0 => r.WorldCorners.LowerLeft,
            1 => r.WorldCorners.UpperLeft,
            2 => r.WorldCorners.UpperRight,
            _ => r.WorldCorners.LowerRight,
        };
    }

    /// Returns a rectangle with the size of the overlap; its position is always 0.
    public static Rect GetOverlap(Rect a, Rect b) => new(0, 0,
        MathF.Max(0, MathF.Min(a.XMax, b.XMax) - MathF.Max(a.XMin, b.XMin)),
        MathF.Max(0, MathF.Min(a.YMax, b.YMax) - MathF.Max(a.YMin, b.YMin)));

    public static float PercentOverlap(Rect a, Rect b) => Area(GetOverlap(a, b)) / Area(a);

    public static float Area(Rect r) => r.Height * r.Width;

    public static List<Rectangle?> GetChildren(Rectangle parent, Predicate<Rectangle?>? filter = null) =>
        [.. GetChildren(parent.Object).Select(static child => child.Rectangle).Where(child => filter is null || filter(child))];

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(parent))]
    public static List<SceneObject>? GetChildren(SceneObject? parent) => parent is null ? null : [.. parent.Children.Where(static child => child.Exists())];

    public static void DestroyChildren(Rectangle parent, Predicate<Rectangle?>? filter = null, bool isEditor = false)
    {
        foreach (var child in GetChildren(parent, filter))
        {
            if (child is null) continue;
            child.Object.ActiveSelf = false;
            if (isEditor) child.Object.DestroyNow();
            else child.Object.Destroy();
        }
    }

    public static void ReverseChildrenOrder(Rectangle parent)
    {
        for (int last = parent.Object.Children.Count - 1; last > 0; last--) parent.Object.Children[0].SiblingIndex = last;
    }

    /// As wide as the widest child, and no wider than the given width.
    public static void AdjustWidthToChildren(Rectangle parent, float maxWidth = 0)
    {
        float widest = GetChildren(parent).Select(static child => child?.Width ?? 0).DefaultIfEmpty().Max();
        if (widest > 0) parent.Width = MathF.Min(widest, maxWidth);
    }
}
