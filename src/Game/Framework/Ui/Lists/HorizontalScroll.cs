namespace Hollyrest;

/// A horizontal list of cards.
public abstract class HorizontalScroll : Layout
{
    readonly Container container = null!;
    readonly Layout card = null!;

    /// Distance from the visible part to the end of the list, in canvas units.
    protected float DistanceToEnd => container.ContentSize.X - container.ViewRect.XMax;

    protected void Show<T>(IEnumerable<T> entries)
    {
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(20, 0), padding: new(32, 0));
        Add(entries);
    }

    protected void Add<T>(IEnumerable<T> entries)
    {
        container.PushList(entries, card);
        container.RefreshLayouts();
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
    }
}
