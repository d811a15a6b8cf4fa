using System.Numerics;

namespace Stage;

/// Position and size of an object on a canvas, anchored to its parent's rectangle; x points right, y up. Derived values are computed lazily, so that they are
/// always up to date when read.
public sealed class Rectangle : IHasSceneObject
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchoredPosition, sizeDelta = new(100);
    Vector2 explicitSize = new(100), size, localPosition;

    internal Rectangle(SceneObject item) => Object = item;

    public SceneObject Object { get; }

    /// Whether the derived values are up to date. A child's are only when its parent's are.
    internal bool IsMeasured { get; private set; }

    /// Anchors of the lower left and the upper right corner, as fractions of the parent. Each corner keeps its distance to its anchor.
    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// The point that position, rotation and scale hold on to, as a fraction of the own size.
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// Distance from the anchors to the pivot.
    public Vector2 AnchoredPosition
    {
        get { Arrangement.RunLayoutPass(); return anchoredPosition; }
        set
        {
            if (anchoredPosition == value) return;
            anchoredPosition = value;
            Object.InvalidateTransform();
        }
    }

    /// How much larger the rectangle is than the span between its anchors.
    public Vector2 SizeDelta
    {
        get { Arrangement.RunLayoutPass(); return sizeDelta; }
        set
        {
            Set(ref explicitSize, value);
            Set(ref sizeDelta, value);
        }
    }

    /// The size that was set explicitly, before a layout container changed it.
    internal Vector2 ExplicitSize => AnchorSpan == Vector2.Zero ? explicitSize : Size;

    /// Setting the size keeps the anchors and the pivot where they are.
    public Vector2 Size
    {
        get { Measure(); return size; }
        set => SizeDelta = AnchorSpan == Vector2.Zero ? value : value - AnchorSpan * ParentSize;
    }

    public float Width { get => Size.X; set => Size = ExplicitSize with { X = value }; }
    public float Height { get => Size.Y; set => Size = ExplicitSize with { Y = value }; }

    /// The own area, measured from the pivot.
    public Rect Area { get { Measure(); return new(-pivot * size, size); } }

    /// Position of the pivot, measured from the parent's pivot.
    public Vector2 LocalPosition
    {
        get { Measure(); return localPosition; }
        set => AnchoredPosition = value - AnchorPoint;
    }

    /// Offsets of the lower left and the upper right corner from their anchors.
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - pivot * SizeDelta;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    public Vector2 OffsetMax
    {
        get => AnchoredPosition + (Vector2.One - pivot) * SizeDelta;
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    /// Lower left, upper left, upper right and lower right corner in the world, which for a canvas is the screen in pixels.
    public (Vector2 LowerLeft, Vector2 UpperLeft, Vector2 UpperRight, Vector2 LowerRight) WorldCorners
    {
        get
        {
            var (area, world) = (Area, Object.ToWorld);
            return (At(area.XMin, area.YMin), At(area.XMin, area.YMax), At(area.XMax, area.YMax), At(area.XMax, area.YMin));
            Vector2 At(float x, float y) => Vector2.Transform(new(x, y), world);
        }
    }

    /// Axis-aligned bounding box of the corners in the world.
    public Rect WorldArea
    {
        get
        {
            var (a, b, c, d) = WorldCorners;
            var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
            return new(min, Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - min);
        }
    }

    public Vector2 ToLocal(Vector2 worldPoint) => Vector2.Transform(worldPoint, Object.FromWorld);

    /// Fills the parent, leaving this much free at each side.
    public void Fill(float margin = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (OffsetMin, OffsetMax) = (new(margin), new(-margin));
    }

    Vector2 AnchorSpan => anchorMax - anchorMin;
    Rectangle? Parent => Object.Parent?.Rectangle;
    Vector2 ParentSize => Parent?.Size ?? Vector2.Zero;

    /// The point that AnchoredPosition is measured from, relative to the parent's pivot.
    Vector2 AnchorPoint => Parent is { } parent ? (anchorMin + AnchorSpan * pivot - parent.pivot) * parent.Size : Vector2.Zero;

    void Measure()
    {
        Arrangement.RunLayoutPass();
        if (IsMeasured) return;
        size = AnchorSpan * ParentSize + sizeDelta;
        localPosition = AnchorPoint + anchoredPosition;
        IsMeasured = true;
    }

    /// Gives the object its place in an arrangement, measured from the parent's upper left corner, y down.
    internal void Place(float x, float y, float width, float height)
    {
        explicitSize = ExplicitSize;
        Set(ref anchorMin, Vector2.UnitY);
        Set(ref anchorMax, Vector2.UnitY);
        Set(ref sizeDelta, new(width, height));
        AnchoredPosition = new(x + pivot.X * width, -y - (1 - pivot.Y) * height);
    }

    internal void Forget()
    {
        IsMeasured = false;
        Arrangement.Check(this);
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Object.InvalidateTransform();
        Arrangement.Changed(this);
    }

    /// Copies the stored values as the last layout pass left them.
    internal void CopyTo(Rectangle other)
    {
        (other.pivot, other.anchorMin, other.anchorMax, other.anchoredPosition) = (pivot, anchorMin, anchorMax, anchoredPosition);
        (other.sizeDelta, other.explicitSize) = (sizeDelta, explicitSize);
        other.Object.InvalidateTransform();
        Arrangement.Changed(other);
    }
}
