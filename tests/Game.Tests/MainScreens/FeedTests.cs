using Hollyrest;
using Stage;

/// The feed as a new player has it.
public sealed class FeedTests : PlayingTest
{
    static ChallengeLayout Card => Canvas.TopScreen!.AllBelow<ChallengeLayout>().First();
    static bool IsOpen => Card.Object.Below<ChallengeCardSwapAnimation>()!.IsOpen;

    [Fact]
    public void A_tap_unfolds_a_card_and_the_next_one_enters()
    {
        float closed = Card.Rectangle.Height;
        Finger.Tap(Card.Object.Below<LayoutPressHandler>()!.Object);
        Until(static () => IsOpen && !ChallengeCardSwapAnimation.AnyInstanceIsAnimating);
        Assert.True(Card.Rectangle.Height > closed + 100);
        Finger.Tap(Card.Object.Below<LayoutPressHandler>()!.Object);
        Until(static () => Engine.Get<DesignManager>()!.DesignData is not null);
    }
}
