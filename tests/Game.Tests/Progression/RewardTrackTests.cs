using Hollyrest;
using Stage;
using Tollmere.Transactions;

public class RewardTrackTests : GameTest
{
    RewardTrackLayout Show(RewardTrackData track)
    {
        var layout = Templates.Create("RewardTrackLayout", canvas.Layers.Screens.Object)!.Get<RewardTrackLayout>()!;
        layout.SetData(new RewardTrackLayout.Data(track));
        Frames(2);
        return layout;
    }

    [Theory]
    [InlineData(10, 0, "0 1 2 3 4")]
    [InlineData(10, 60, "2 3 4 5 6")]
    [InlineData(10, 900, "5 6 7 8 9")]
    [InlineData(3, 900, "0 1 2")]
    public void A_long_track_shows_what_comes_next_as_its_last_step(int count, int progress, string shown) =>
        Assert.Equal(shown, string.Join(' ', Show(RewardTrackSamples.Track(count, progress, 0)).ProgressSteps.Select(static one => one.Step.RewardIndex)));

    /// The steps are at 5, 20 and 25, and their middles at 99, 343 and 587.
    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 99)]
    [InlineData(12, 215.2)]
    [InlineData(20, 343)]
    [InlineData(70, 587)]
    public void The_bar_ends_where_the_player_is(int progress, double end) =>
        Assert.Equal(end, Show(RewardTrackSamples.Track(3, progress, 0)).Object.AllBelow<RewardTrackAnimationLayout>().Single()
            .Object.Find("progressBarFill")!.Rectangle!.Width, 1);

    [Fact]
    public void A_step_is_marked_once_its_reward_is_taken()
    {
        var step = Show(RewardTrackSamples.Track(3, 20, 1)).ProgressSteps;
        Assert.Equal(["\uE016", "25", "1"], step.Select(static one => ContentTest.Plain(one.Step.Object.AllBelow<Label>().Last().PlainText).Trim()));
    }

    [Fact]
    public void Only_the_next_step_can_be_claimed_and_the_others_after_it()
    {
        var track = new RewardTrackData();
        Assert.Equal((0, true, -1, false, 0), (track.Count, track.IsCompleted, track.NextRequired, track.IsClaimable, track.MaxRequiredValue));
        track.Set(new RewardTrackCMSData { Required = [2, 4, 7, 12, 20], Rewards = [.. Enumerable.Repeat<List<LineItem>>([], 5)] });
        Assert.Equal((0, -1, 0, false), (track.Progress, track.PreviousRewardIndex, track.PreviousRequired, track.IsClaimable));
        track.Set(new Verrow.Common.LoginRewards.RewardTrackProgressDto { Progress = 8, NextReward = 1 });
        Assert.Equal([1, 2], track.GetAllClaimable());
        Assert.Equal((4, 2, true, false, true),
            (track.NextRequired, track.PreviousRequired, track.GetIsTierClaimable(1), track.GetIsTierClaimable(2), track.GetIsLocked(3)));
        Assert.Equal([0.5f, 0, 0.2f, 1], ((int[])[1, 2, 8, 20]).Select(track.GetPercentToNext));
    }
}
