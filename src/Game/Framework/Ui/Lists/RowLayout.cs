using System.Numerics;

namespace Hollyrest;

/// Places rows one after the other along the scroll axis.
public abstract class RowLayout(LayoutOptions options) : IContainerLayout
{
    float next;

    public Container? Container { get; set; }
    public LayoutOptions Options { get; set; } = options;

    protected int ScrollAxis => Container?.ScrollAxis ?? 0;

    public void Init(Container container)
    {
        Container = container;
        next = container.Size + Options.Padding[ScrollAxis];
    }

    public void Clear() => next = 0;

    public Rect GetRect(Layout? template, object? data)
    {
        var size = template is not null && Container is not null ? GetSize(Container, template, data) : Vector2.Zero;
        var place = Options.Padding.WithElement(ScrollAxis, next);
        next += size[ScrollAxis] + Options.Spacing[ScrollAxis];
        return new(place, size);
    }

    /// The size of a row: its template's length along the scroll axis, and the available width across it.
    protected abstract Vector2 GetSize(Container container, Layout template, object? data);
}
