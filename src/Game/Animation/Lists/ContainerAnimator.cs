using System.Numerics;

namespace Hollyrest;

/// Scrolls a list to its entries, and animates their size and position. A new scroll cancels the previous one.
public class ContainerAnimator : Component
{
    Sequence? moveTween;

    Container Container => field ??= Object.Get<Container>() ?? throw new InvalidOperationException($"{this} stands on no list.");
    ScrollView? ScrollView => Object.Above<ScrollView>();

    /// Null when there is no such entry, or nothing to scroll.
    public Sequence? ScrollTo(int index, float offset = 0) =>
        Find(index) is { } scroll ? Follow(scroll, () => scroll.Goto(GetScrollPos(scroll, index, offset))) : null;

    /// Scrolls in the given number of seconds, without clamping to the ends of the list.
    public Sequence? ScrollTo(int index, float duration, float offset) =>
        Find(index) is { } scroll ? Follow(scroll, () => scroll.Goto(duration, GetScrollPos(scroll, index, offset), max: -1)) : null;

    public Sequence? ScrollToVisible(Rect rect, bool favorBottom)
    {
        TweenUtils.SafeKill(moveTween);
        return ScrollView is { } scroll && !IsVisible(rect, favorBottom, out float position)
            ? Follow(scroll, () => scroll.Goto(GetScrollPos(scroll, position, 0)))
            : null;
    }

    public void SetTo(int index, float offset = 0)
    {
        if (Find(index) is not { } scroll) return;
        float position = GetScrollPos(scroll, index, offset);
        if (scroll.Vertical) scroll.SetToVerticalPosition(position);
        else if (scroll.Horizontal) scroll.SetToHorizontalPosition(position);
    }

    public Sequence AnimateRectSize(int index, float size, float duration, Ease? ease = null)
    {
        var (entry, axis) = (Container.EntryAt(index)!, Container.ScrollAxis);
        float growth = size - entry.Rect.Size[axis], ahead = 0;
        var change = new Sequence().Ease(ease ?? Ease.Linear);
        // The content gets its final length at once, so that the list can be scrolled to the entry's end while the entry is still growing.
        if (growth > 0) change.Insert(0, () => Container.ChangeSize(ahead = growth));
        return change
            .Insert(0, Tweens.To(() => entry.Rect.Size[axis], Resize, size, duration))
            .OnKill(() => { if (Container.EntryAt(index) == entry) Container.ChangeSize(-ahead); });

        void Resize(float now)
        {
            if (Container.EntryAt(index) != entry) return;
            ahead -= growth > 0 ? now - entry.Rect.Size[axis] : 0;
            Container.ModifyRect(index, new(entry.Rect.Position, entry.Rect.Size.WithElement(axis, now)), updateSize: growth <= 0);
        }
    }

    /// Tweens the rectangle of an entry. Race: the list may be refilled in the meantime, and the new entry at this index is then left alone.
    public Tween MoveRect(int index, Rect to, float duration, bool updateOtherRects, bool setRect = false)
    {
        var entry = Container.EntryAt(index)!;
        return Tweens.Run(entry.Rect, to, duration, rect =>
        {
            if (Container.EntryAt(index) == entry) Container.ModifyRect(index, rect, updateOtherRects, setRect: setRect);
        });
    }

    ScrollView? Find(int index) => Container.IsValidIndex(index) ? ScrollView : null;

    Sequence Follow(ScrollView scroll, Func<Sequence> start)
    {
        TweenUtils.SafeKill(moveTween);
        return moveTween = start().Append(() => scroll.Velocity = default);
    }

    /// Whether a rectangle is fully visible. If it isn't, the view has to begin at position to show it.
    bool IsVisible(Rect rect, bool favorBottom, out float position)
    {
        int axis = Container.ScrollAxis;
        float start = rect.Position[axis], length = rect.Size[axis], viewStart = Container.ViewRect.Position[axis], viewLength = Container.ViewSize[axis];
        bool showsEnd = length > viewLength ? favorBottom : start + length > viewStart + viewLength;
        position = showsEnd ? start + length - viewLength : start;
        return start >= viewStart && start + length <= viewStart + viewLength;
    }

    /// The content's position that brings the entry to the start of the view.
    float GetScrollPos(ScrollView scroll, int index, float offset) => GetScrollPos(scroll, Container.GetRect(index).Position[Container.ScrollAxis], offset);

    float GetScrollPos(ScrollView scroll, float start, float offset)
    {
        scroll.Velocity = default;
        int axis = Container.ScrollAxis;
        float before = scroll.Content == Container.Rectangle ? 0 : RectTransformUtilities.GetRelativePosition(scroll.Content, Container.Rectangle)[axis];
        return before + offset + (axis == 1 ? start : -start);
    }
}
