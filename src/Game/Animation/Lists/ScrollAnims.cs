namespace Hollyrest;

/// Extension methods that scroll a scroll view, with a tween or at once. A position is that of the content, so it is negative in a horizontal view.
public static class ScrollAnims
{
    /// Seconds.
    const float SpeedMin = 0.2f, SpeedMax = 0.4f;

    const float UnitsPerSecond = 1000;

    extension(ScrollView scroll)
    {
        Axis Axis => scroll.Vertical ? Axis.Vertical : Axis.Horizontal;

        float Position => scroll.Content.AnchoredPosition[(int)scroll.Axis];

        /// Visible part of the viewport in world space, without the area that a sticky header covers.
        public Rect UncoveredView
        {
            get
            {
                var view = scroll.Viewport.GetWorldRect();
                return scroll.Object.Below<Container>() is { StickHeaders: true, CurrentHeader: { } header }
                    ? view with { Height = header.Rectangle.GetWorldRect().YMin - view.YMin } : view;
            }
        }

        /// Length of the content that doesn't fit into the viewport.
        float Hidden => scroll.Content.Size[(int)scroll.Axis] - scroll.Viewport.Size[(int)scroll.Axis];

        /// Scrolls to a position, clamped to the ends of the content.
        public Sequence Goto(float target) =>
            scroll.Goto(Math.Clamp((scroll.Position - target) / UnitsPerSecond, SpeedMin, SpeedMax), target, MathF.Max(0, scroll.Hidden));

        /// Scrolls to a position that is at most max away from the start. A negative max turns this limit off.
        public Sequence Goto(float duration, float target, float max)
        {
            scroll.Velocity = default;
            if (!scroll.Vertical && !scroll.Horizontal) return new();
            if (max >= 0) target = scroll.Vertical ? Math.Clamp(target, 0, max) : Math.Clamp(target, -max, 0);
            return new Sequence().Insert(0, scroll.Slide(target, duration));
        }

        /// Scrolls without clamping. The duration grows with the distance only on the way up; speedMin and speedMax limit it in seconds, and 0 stands for the
        /// default.
        public Sequence MoveContentToAnchoredPos(float target, float speedMin = 0, float speedMax = 0)
        {
            scroll.Velocity = default;
            float duration = (scroll.Position - target) / UnitsPerSecond;
            if (speedMin <= 0) speedMin = SpeedMin;
            if (speedMax <= 0) speedMax = SpeedMax;
            return new Sequence().Insert(0, scroll.Slide(target, duration < speedMin ? speedMin : MathF.Min(duration, speedMax)));
        }

        public void ScrollToTop() => scroll.MoveContentToAnchoredPos(0);

        public void ScrollToBottom() => scroll.MoveContentToAnchoredPos(scroll.Vertical ? MathF.Max(0, scroll.Hidden) : MathF.Min(0, -scroll.Hidden));

        public void SetToTop()
        {
            scroll.Velocity = default;
            scroll.NormalizedPosition = scroll.Vertical ? scroll.NormalizedPosition with { Y = 1 } : scroll.NormalizedPosition with { X = 0 };
        }

        public void SetToVerticalPosition(float target)
        {
            scroll.Velocity = default;
            scroll.Content.AnchoredPosition = scroll.Content.AnchoredPosition with { Y = target };
        }

        /// Centres an element vertically at once, as far as the content allows.
        public void ScrollToMiddle(Rectangle element)
        {
            float way = (element.GetWorldRect().Center.Y - scroll.Viewport.GetWorldRect().Center.Y) / scroll.Viewport.Object.WorldScale.Y;
            scroll.SetToVerticalPosition(Math.Clamp(scroll.Content.AnchoredPosition.Y - way, 0, MathF.Max(0, scroll.Hidden)));
        }

        public void SetToHorizontalPosition(float target)
        {
            scroll.Velocity = default;
            scroll.Content.AnchoredPosition = scroll.Content.AnchoredPosition with { X = target };
        }

        /// Scrolls until an element is fully visible, and extraScroll further. An element that is taller than the view is ignored.
        public Sequence ScrollRectIntoFullVerticalView(Rectangle element, float extraScroll = 0)
        {
            Rect view = scroll.UncoveredView, area = element.GetWorldRect();
            if (area.Height > view.Height || scroll.ObjectIsFullyVerticallyVisible(element)) return new();
            float scale = scroll.Viewport.Object.WorldScale.Y;
            float way = area.YMax >= view.YMax ? (area.YMax - view.YMax) / scale + extraScroll : (area.YMin - view.YMin) / scale - extraScroll;
            var seconds = Math.Clamp(way / UnitsPerSecond, SpeedMin, SpeedMax);
            return new Sequence().Insert(0, scroll.Content.Object.SlideToY(scroll.Content.AnchoredPosition.Y - way, seconds));
        }

        /// An element that touches the edge of the view counts as cut off.
        public bool ObjectIsFullyVerticallyVisible(Rectangle element)
        {
            Rect view = scroll.UncoveredView, area = element.GetWorldRect();
            return view.YMin < area.YMin && area.YMax < view.YMax;
        }

        Tween Slide(float target, float duration) =>
            scroll.Vertical ? scroll.Content.Object.SlideToY(target, duration) : scroll.Content.Object.SlideToX(target, duration);
    }
}
