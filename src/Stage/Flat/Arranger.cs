using System.Numerics;

namespace Stage;

[Flags]
public enum Axes { None = 0, Width = 1, Height = 2, Both = 3 }

/// A component that can measure the size that its contents need, such as a text.
interface IMeasured
{
    float PreferredWidth { get; }
    float HeightFor(float width);
}

/// Base class of layout containers, which arrange the children of their object. Texts and nested containers get the size of their contents and other children
/// keep their own, unless Sizing overrides it; a nested container that doesn't hug its contents fills the free space.
[KeptInCopies]
public abstract class Arranger : Component, IMeasured, ISideBySide
{
    readonly List<Slot> slots = [];
    Edges padding;
    Alignment align = Alignment.TopLeft;
    Axes hug = Axes.Height;
    Vector2 arrangedSize = new(float.NaN);

    public Edges Padding { get => padding; set => Set(ref padding, value); }

    public Alignment Align { get => align; set => Set(ref align, value); }

    /// Axes along which the object takes the size of its contents. A size that is anchored to the parent's sides stays.
    public Axes Hug { get => hug; set => Set(ref hug, value); }

    internal bool IsWaiting, IsOutdated;

    public float PreferredWidth => padding.Horizontal + MeasureWidth(Slots());
    public float PreferredHeight => HeightFor(Rectangle.Width);
    public float HeightFor(float width) => padding.Vertical + MeasureHeight(Slots(), width - padding.Horizontal);

    public override void OnEnable() => Arrangement.Changed(Rectangle);
    public override void OnDisable() => Arrangement.Changed(Rectangle);

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Object?.Rectangle is { } rectangle) Arrangement.Changed(rectangle);
    }

    /// Arranges the children if the size or the contents have changed since the last layout pass.
    internal void ArrangeIfNeeded()
    {
        if (!IsOutdated && Rectangle.Size == arrangedSize) return;
        IsOutdated = false;
        var own = new Slot(Object);
        if (hug.HasFlag(Axes.Width) && Rectangle.AnchorMin.X == Rectangle.AnchorMax.X) Rectangle.Width = own.Width;
        if (hug.HasFlag(Axes.Height) && Rectangle.AnchorMin.Y == Rectangle.AnchorMax.Y) Rectangle.Height = own.HeightFor(Rectangle.Width);
        Arrange();
    }

    void Arrange()
    {
        arrangedSize = Rectangle.Size;
        var room = new Rect(padding.Left, padding.Top, arrangedSize.X - padding.Horizontal, arrangedSize.Y - padding.Vertical);
        var placed = Slots();
        Place(placed, room);
        foreach (var slot in placed) slot.Arranger?.Arrange();
    }

    List<Slot> Slots()
    {
        slots.Clear();
        foreach (var child in Object.Children)
            if (child is { ActiveSelf: true, IsDestroyed: false, Rectangle: not null } && new Slot(child) is { IsIgnored: false } slot) slots.Add(slot);
        return slots;
    }

    private protected abstract float MeasureWidth(List<Slot> slots);

    private protected abstract float MeasureHeight(List<Slot> slots, float width);

    /// Places them within the room, measured from the upper left corner, y down.
    private protected abstract void Place(List<Slot> slots, Rect room);
}
