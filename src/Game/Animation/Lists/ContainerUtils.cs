namespace Hollyrest;

/// Extension methods that scroll a list and animate its entries.
public static class ContainerUtils
{
    extension(Container container)
    {
        public ContainerAnimator Animator => container.Object.GetOrAdd<ContainerAnimator>();

        // ---- scrolling; null when there is no such entry, or nothing to scroll ----

        public Sequence? ScrollTo(int index, float offset = 0, Action? onComplete = null) => container.Animator.ScrollTo(index, offset)?.Then(onComplete);

        /// Scrolls in the given number of seconds, without clamping to the ends of the list.
        public Sequence? ScrollTo(int index, float duration, float offset) => container.Animator.ScrollTo(index, duration, offset);

        public Sequence? ScrollTo(object data, float offset = 0) => container.ScrollTo(container.FindIndex(data), offset);

        /// Scrolls only as far as needed to show a rectangle. If it is longer than the view, its start is shown, or its end with favorBottom.
        public Sequence? ScrollToVisible(Rect rect, bool favorBottom = false) => container.Animator.ScrollToVisible(rect, favorBottom);

        public void SetTo(int index, float offset = 0) => container.Animator.SetTo(index, offset);

        /// Scrolls to a header by its position among the headers. Returns an empty sequence if there is no such header.
        public Sequence? ScrollToHeader(int header, float offset = 0) =>
            header >= 0 && header < container.Headers.Count ? container.ScrollTo(container.Headers[header], offset) : new();

        // ---- entries that move ----

        /// Lets an entry grow or shrink along the list, and those behind it make room.
        public Sequence AnimateRectSize(int index, float size, float duration, Ease? ease = null) =>
            container.Animator.AnimateRectSize(index, size, duration, ease);

        public Sequence AnimateRect(int index, Rect toRect, float duration, Ease ease, bool moveOtherRects = true, bool setRect = false) =>
            new Sequence().Append(container.Animator.MoveRect(index, toRect, duration, moveOtherRects, setRect).Ease(ease));

        /// Swaps two entries, of which index1 is the upper one.
        public void SwapPositions(int index1, int index2)
        {
            var (first, second) = container.GetSwappedRects(index1, index2);
            container.ModifyRect(index1, first, updateOtherRects: false);
            container.ModifyRect(index2, second, updateOtherRects: false);
            container.SwapRects(index1, index2);
        }

        /// <inheritdoc cref="SwapPositions"/>
        public Sequence TweenPositions(int index1, int index2, float duration)
        {
            var ((first, second), entry) = (container.GetSwappedRects(index1, index2), container.EntryAt(index1));
            return new Sequence()
                .Insert(0, container.Animator.MoveRect(index1, first, duration, updateOtherRects: false).Ease(Ease.Linear))
                .Insert(0, container.Animator.MoveRect(index2, second, duration, updateOtherRects: false).Ease(Ease.Linear))
                .Then(() => { if (container.EntryAt(index1) == entry) container.SwapRects(index1, index2); });
        }

        /// Rectangles of two entries after a swap. Together they cover the same space as before, even if one is longer.
        (Rect First, Rect Second) GetSwappedRects(int index1, int index2)
        {
            Rect first = container.GetRect(index1), second = container.GetRect(index2);
            return (new(first.X, second.YMax - first.Height, first.Width, first.Height), new(second.X, first.Y, second.Width, second.Height));
        }
    }
}
