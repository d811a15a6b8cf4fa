namespace Tollmere.UI;

/// Lays out a few children along one axis, without scrolling and without creating rows from data.
public class SimpleContainer : Layout
{
    public enum Frequency { Never, Once, Always }
    public enum Arrangement { Align, Grow, ExpandAll, SetAll, ExpandLast, ExpandSpace, Dynamic }

    /// Rectangles to lay out in place of the children, if there are any.
    readonly List<Rectangle> list = [];

    /// With SetAll: the rectangles that share the space that the others leave.
    readonly List<Rectangle> expand = [];
    readonly List<Rectangle> ignore = [];

    /// Whether the layout runs by itself: never, once whenever the container is dirty, or in every frame.
    public Frequency UpdateFrequency { get; set; }
    public Arrangement Strategy { get; set; }
    public Axis Axis { get; set; }
    public LayoutOptions Options { get; set; }

    /// Centres the children after the layout; with Grow, the container itself.
    public bool Center { get; set; }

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

    /// Returns the rectangles to lay out: the active ones that aren't ignored.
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

    /// Shifts the children as a group towards the centre. An offset that they start with, such as a padding, is kept.
    public void CenterElements(List<Rectangle> children)
    {
        if (children.IsEmpty()) return;
        var way = RectTransformUtilities.GetRelativePosition(children[0], children[^1]);
        float span = (Axis == Axis.Vertical ? -way.Y : way.X) + children[^1].Size[(int)Axis];
        float shift = (Size - span) * 0.5f;
        foreach (var child in children) child.AnchoredPosition += Axis == Axis.Vertical ? new(0, -shift) : new(shift, 0);
    }

    public void DestroyChildren() => RectTransformUtilities.DestroyChildren(Rectangle);

    /// Lays out all containers below the object, the innermost first, since the outer ones depend on their sizes.
    public static void Refresh(SceneObject item) => Refresh(item.AllBelow<SimpleContainer>().ToArray());

    public static void Refresh(SimpleContainer[]? containers)
    {
        foreach (var container in (containers ?? []).Reverse()) container.Refresh();
    }
}
