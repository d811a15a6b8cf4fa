namespace Hollyrest;

/// Opens the cards of the challenge feed, one at a time, and scrolls them into view.
public static class ChallengeFeedScroller
{
    /// Gap between the sticky title and a card that was scrolled to.
    const float DistanceToHeader = 20;

    const float DistanceToFooter = 16;

    /// The feed's list. Set by the feed.
    public static Container? Container { get; set; }

    /// Opens or closes a card, and closes all others. Corrects the scroll position for closed cards above, so that this one stays under the finger, and scrolls
    /// again once it has its full height.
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

    /// Height that the footer, the series button or a tooltip of the tutorial covers at the lower edge of the feed.
    static float GetBottomInset(Container feed)
    {
        var (view, lessons) = (feed.Viewport, CanvasManager.Instance?.Layers.Tutorial.Object.AllBelow<TooltipPopup>() ?? []);
        return lessons.Select(static lesson => lesson.Area).Where(area => area.Overlaps(view.WorldArea))
            .Aggregate(feed.Object.Above<ChallengeFeedScreen>()?.BottomInset ?? 0, (covered, area) =>
                MathF.Max(covered, view.ToLocal(area.Position + area.Size).Y - view.Area.YMin));
    }

    /// Scrolls to a card, right below the sticky title. If the card is too high, its picture scrolls out of view rather than its button.
    public static void ScrollToChallenge(int index)
    {
        if (Container.OrNull() is not { Headers: [var header, ..] } feed || !feed.IsValidIndex(index)) return;
        float above = feed.GetRect(header).Height + DistanceToHeader;
        float hidden = above + feed.GetRect(index).Height + DistanceToFooter + GetBottomInset(feed) - feed.ViewSize.Y;
        feed.ScrollTo(index, Math.Clamp(hidden, 0, ChallengeLayout.GetPictureHeight(feed.GetRect(index).Width)) - above);
    }
}
