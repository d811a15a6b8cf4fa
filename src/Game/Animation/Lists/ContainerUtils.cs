namespace Hollyrest;

/// What a list can be asked to show.
public static class ContainerUtils
{
    extension(Container container)
    {
        public ContainerAnimator Animator => container.Object.GetOrAdd<ContainerAnimator>();

        // ---- scrolling; null when there is no such entry, or nothing to scroll ----

        public Sequence? ScrollTo(int index, float offset = 0, Action? onComplete = null) => container.Animator.ScrollTo(index, offset)?.Then(onComplete);

        /// In the given time, and beyond the ends if need be.
        public Sequence? ScrollTo(int index, float duration, float offset) => container.Animator.ScrollTo(index, duration, offset);

        /// To the entry with this data.
        public Sequence? ScrollTo(object data, float offset = 0) => container.ScrollTo(container.FindIndex(data), offset);

        /// Only as far as it takes to see the place. Of one that is longer than the view, the start shows unless its end is worth more.
        public Sequence? ScrollToVisible(Rect rect, bool favorBottom = false) => container.Animator.ScrollToVisible(rect, favorBottom);

        public void SetTo(int index, float offset = 0) => container.Animator.SetTo(index, offset);

        /// A header that doesn't exist gives a sequence that is over at once.
        public Sequence? ScrollToHeader(int header, float offset = 0) =>
            header >= 0 && header < container.Headers.Count ? container.ScrollTo(container.Headers[header], offset) : new();

        // ---- entries that move ----

        /// Lets an entry grow or shrink along the list, and those behind it make room.
        public Sequence AnimateRectSize(int index, float size, float duration, Ease? ease = null) =>
            container.Animator.AnimateRectSize(index, size, duration, ease);

        public Sequence AnimateRect(int index, Rect toRect, float duration, Ease ease, bool moveOtherRects = true, bool setRect = false) =>
            new Sequence().Append(container.Animator.MoveRect(index, toRect, duration, moveOtherRects, setRect).Ease(ease));

        /// Two entries change places, the upper one named first.
        public void SwapPositions(int index1, int index2)
        {
            var (first, second) = container.Swapped(index1, index2);
            container.ModifyRect(index1, first, updateOtherRects: false);
            container.ModifyRect(index2, second, updateOtherRects: false);
            container.SwapRects(index1, index2);
        }

        /// <inheritdoc cref="SwapPositions"/>
        public Sequence TweenPositions(int index1, int index2, float duration)
        {
            var ((first, second), entry) = (container.Swapped(index1, index2), container.EntryAt(index1));
            return new Sequence()
                .Insert(0, container.Animator.MoveRect(index1, first, duration, updateOtherRects: false).Ease(Ease.Linear))
                .Insert(0, container.Animator.MoveRect(index2, second, duration, updateOtherRects: false).Ease(Ease.Linear))
                .Then(() => { if (container.EntryAt(index1) == entry) container.SwapRects(index1, index2); });
        }

        /// Together they take up the same room as before, also when one is longer.
        (Rect First, Rect Second) Swapped(int index1, int index2)
        {
            Rect first = container.GetRect(index1), second = container.GetRect(index2);
            return (new(first.X, second.YMax - first.Height, first.Width, first.Height), new(second.X, first.Y, second.Width, second.Height));
        }
    }
}
