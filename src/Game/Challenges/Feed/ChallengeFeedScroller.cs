namespace Hollyrest;

/// The feed as its cards know it: one of them is open at a time, and that one comes into sight.
public static class ChallengeFeedScroller
{
    /// Kept between the title that is held and a card that was scrolled to.
    const float DistanceToHeader = 20;

    /// Set by the feed.
    public static Container? Container { get; set; }

    /// What closes above it leaves the pressed card where the finger is.
    public static void ToggleCards(ChallengeLayout pressed)
    {
        if (Container.OrNull() is { } container)
        {
            float before = container.GetRect(pressed.Index).Y;
            foreach (var card in container.Instances.OfType<ChallengeLayout>().Where(card => card != pressed).ToList()) card.ResetCard();
            container.Content.AnchoredPosition += new System.Numerics.Vector2(0, container.GetRect(pressed.Index).Y - before);
        }
        pressed.Toggle();
        ScrollToChallenge(pressed.Index);
    }

    /// Once more when it is there: the card has grown meanwhile, and the feed reaches further down.
    public static void ScrollToChallenge(int index) => Scroll(index)?.Then(() => Scroll(index));

    /// Cards stand below the first title.
    static Sequence? Scroll(int index) => Container.OrNull() is { Headers: [var header, ..] } feed ? feed.ScrollTo(index, -feed.GetRect(header).Height - DistanceToHeader) : null;
}
