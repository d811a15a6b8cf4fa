namespace Tollmere.UI;

/// Arranges a handful of children along one axis: no scrolling and no rows, just whatever stands below it.
public class SimpleContainer : Layout
{
    public enum Frequency { Never, Once, Always }
    public enum Arrangement { Align, Grow, ExpandAll, SetAll, ExpandLast, ExpandSpace, Dynamic }

    /// When set, they are arranged and not the children.
    readonly List<Rectangle> list = [];

    /// Share the room that the others leave, with SetAll.
    readonly List<Rectangle> expand = [];
    readonly List<Rectangle> ignore = [];

    /// Once waits until the container is dirty.
    public Frequency UpdateFrequency { get; set; }
    public Arrangement Strategy { get; set; }
    public Axis Axis { get; set; }
    public LayoutOptions Options { get; set; }

    /// Afterwards moves the children into the middle, or with Grow the container itself.
    public bool Center { get; set; }

    /// Arranges for the strategy Dynamic.
    public Action<Rectangle, Axis, List<Rectangle>, LayoutOptions>? DynamicLayoutAction { get; set; }

    public List<Rectangle> Children => GetChildren();

    public float Size => Rectangle.Size[(int)Axis];

    public override void OnUpdate()
    {
        if (UpdateFrequency == Frequency.Always || (UpdateFrequency == Frequency.Once && IsDirty)) Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        var children = GetChildren();
        if (children.Count == 0) return;
        Arrange(children);
        if (!Center) return;
        if (Strategy == Arrangement.Grow) CenterInParent();
        else CenterElements(children);
    }

    void Arrange(List<Rectangle> children)
    {
        switch (Strategy)
        {
            case Arrangement.Align: LayoutUtils.AlignChildren(Rectangle, Axis, children, grow: false, Options); break;
            case Arrangement.Grow: LayoutUtils.AlignChildren(Rectangle, Axis, children, grow: true, Options); break;
            case Arrangement.ExpandAll: LayoutUtils.ExpandAll(Rectangle, Axis, children, Options); break;
            case Arrangement.SetAll: LayoutUtils.ExpandSome(Rectangle, Axis, children, expand, Options); break;
            case Arrangement.ExpandLast: LayoutUtils.ExpandLast(Rectangle, Axis, children, Options); break;
            case Arrangement.ExpandSpace: LayoutUtils.ExpandSpace(Rectangle, Axis, children, Options); break;
            case Arrangement.Dynamic: DynamicLayoutAction?.Invoke(Rectangle, Axis, children, Options); break;
        }
    }

    /// Those that are switched on and not ignored.
    public List<Rectangle> GetChildren()
    {
        var source = list.Count > 0 ? list : RectTransformUtilities.GetChildren(Rectangle).OfType<Rectangle>();
        return [.. source.Where(child => child.Object.ActiveSelf && !ignore.Contains(child))];
    }

    public void CenterInParent()
    {
        if (Object.Parent?.Rectangle is not { } parent) return;
        float free = (parent.Size[(int)Axis] - Size) * 0.5f;
        var place = RectTransformUtilities.GetRelativePosition(parent, Rectangle);
        RectTransformUtilities.SetRelativePosition(parent, Rectangle, Axis == Axis.Vertical ? place with { Y = -free } : place with { X = free });
    }

    /// Moves them together; a start offset that they had stays.
    public void CenterElements(List<Rectangle> children)
    {
        if (children.IsEmpty()) return;
        var way = RectTransformUtilities.GetRelativePosition(children[0], children[^1]);
        float span = (Axis == Axis.Vertical ? -way.Y : way.X) + children[^1].Size[(int)Axis];
        float shift = (Size - span) * 0.5f;
        foreach (var child in children) child.AnchoredPosition += Axis == Axis.Vertical ? new(0, -shift) : new(shift, 0);
    }

    public void DestroyChildren() => RectTransformUtilities.DestroyChildren(Rectangle);

    /// Inner containers come before those that hold them.
    public static void Refresh(SceneObject item) => Refresh(item.AllBelow<SimpleContainer>().ToArray());

    public static void Refresh(SimpleContainer[]? containers)
    {
        foreach (var container in (containers ?? []).Reverse()) container.Refresh();
    }
}
