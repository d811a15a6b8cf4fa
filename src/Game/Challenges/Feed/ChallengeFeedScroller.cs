namespace Hollyrest;

/// The feed as its cards know it: one of them is open at a time, and that one comes into sight.
public static class ChallengeFeedScroller
{
    /// Kept between the title that is held and a card that was scrolled to.
    const float DistanceToHeader = 20;

    const float DistanceToFooter = 16;

    /// Set by the feed.
    public static Container? Container { get; set; }

    /// What closes above it leaves the pressed card where the finger is. Once it has grown, the feed reaches further down.
    public static void ToggleCards(ChallengeLayout pressed)
    {
        if (Container.OrNull() is { } container)
        {
            float before = container.GetRect(pressed.Index).Y;
            foreach (var card in container.Instances.OfType<ChallengeLayout>().Where(card => card != pressed).ToList()) card.ResetCard();
            container.Content.AnchoredPosition += new System.Numerics.Vector2(0, container.GetRect(pressed.Index).Y - before);
        }
        pressed.Toggle()?.Then(() => ScrollToChallenge(pressed.Index));
        ScrollToChallenge(pressed.Index);
    }

    /// By what stands at its lower edge, and by what a lesson says above the footer's tabs.
    static float GetCovered(Container feed)
    {
        var (view, lessons) = (feed.Viewport, CanvasManager.Instance?.Layers.Tutorial.Object.AllBelow<TooltipPopup>() ?? []);
        return lessons.Select(static lesson => lesson.Area).Where(area => area.Overlaps(view.WorldArea))
            .Aggregate(feed.Object.Above<ChallengeFeedScreen>()?.Covered ?? 0, (covered, area) => MathF.Max(covered, view.ToLocal(area.Position + area.Size).Y - view.Area.YMin));
    }

    /// Cards stand below the first title. Of one that is too high for the room that is left, the way in counts more than its picture.
    public static void ScrollToChallenge(int index)
    {
        if (Container.OrNull() is not { Headers: [var header, ..] } feed || !feed.IsValidIndex(index)) return;
        float above = feed.GetRect(header).Height + DistanceToHeader;
        float hidden = above + feed.GetRect(index).Height + DistanceToFooter + GetCovered(feed) - feed.ViewSize.Y;
        feed.ScrollTo(index, Math.Clamp(hidden, 0, ChallengeLayout.GetPictureHeight(feed.GetRect(index).Width)) - above);
    }
}
