namespace Hollyrest;

/// The feed as its cards know it: one of them is open at a time, and that one comes into sight.
public static class ChallengeFeedScroller
{
    /// Kept above a card that was scrolled to.
    const float DistanceToHeader = 24;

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

    static Sequence? Scroll(int index) => Container.OrNull()?.ScrollTo(index, -DistanceToHeader);
}
