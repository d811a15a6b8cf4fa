namespace Hollyrest;

/// Cards beside each other.
public abstract class HorizontalScroll : Layout
{
    readonly Container container = null!;
    readonly Layout card = null!;

    protected void Show<T>(IEnumerable<T> entries)
    {
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(20, 0), padding: new(32, 0));
        container.PushList(entries, card);
        container.RefreshLayouts();
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
    }
}
