namespace Hollyrest;

/// Scrolls a list to its entries. One scroll at a time: a new one ends the one before.
public class ContainerAnimator : Component
{
    Sequence? moveTween;

    Container Container => field ??= Object.Get<Container>() ?? throw new InvalidOperationException($"{this} stands on no list.");
    ScrollView? ScrollView => Object.Above<ScrollView>();

    /// Null when there is no such entry, or nothing to scroll.
    public Sequence? ScrollTo(int index, float offset = 0) =>
        Find(index) is { } scroll ? Follow(scroll, () => scroll.Goto(GetScrollPos(scroll, index, offset))) : null;

    /// In the given time, and beyond the ends if need be.
    public Sequence? ScrollTo(int index, float duration, float offset) =>
        Find(index) is { } scroll ? Follow(scroll, () => scroll.Goto(duration, GetScrollPos(scroll, index, offset), max: -1)) : null;

    public void SetTo(int index, float offset = 0)
    {
        if (Find(index) is not { } scroll) return;
        float position = GetScrollPos(scroll, index, offset);
        if (scroll.Vertical) scroll.SetToVerticalPosition(position);
        else if (scroll.Horizontal) scroll.SetToHorizontalPosition(position);
    }

    ScrollView? Find(int index) => Container.IsValidIndex(index) ? ScrollView : null;

    Sequence Follow(ScrollView scroll, Func<Sequence> start)
    {
        TweenUtils.SafeKill(moveTween);
        return moveTween = start().Append(() => scroll.Velocity = default);
    }

    /// The content's position that brings the entry to the start of the view.
    float GetScrollPos(ScrollView scroll, int index, float offset)
    {
        scroll.Velocity = default;
        int axis = Container.ScrollAxis;
        float before = scroll.Content == Container.Rectangle ? 0 : RectTransformUtilities.GetRelativePosition(scroll.Content, Container.Rectangle)[axis];
        float start = Container.GetRect(index).Position[axis];
        return before + offset + (axis == 1 ? start : -start);
    }
}
