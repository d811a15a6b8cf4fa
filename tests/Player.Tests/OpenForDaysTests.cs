using Hollyrest;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Stage;
using Tollmere;

/// Somebody leaves the game open, and days, weeks and offers end meanwhile.
public class OpenForDaysTests : PlayingTest
{
    static DateTime Midnight => Loop.UtcNow.Date.AddDays(1);

    [Fact]
    public void As_one_challenge_ends_the_feed_has_the_next()
    {
        var ending = ChallengeUtils.GetLive().MinBy(static one => one.End)!;
        Loop.UtcNow = Time.ToUtcTime(ending.End - 1);
        Frames(240);
        Assert.True(ChallengeFeedScroller.Container!.FindIndex<ChallengeData>(next => next.Start == ending.End) >= 0);
    }
}
