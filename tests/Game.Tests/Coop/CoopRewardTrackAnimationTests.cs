using Hollyrest;
using Stage;

public class CoopRewardTrackAnimationTests : GameTest
{
    /// The steps are at 5, 20 and 25.
    [Fact]
    public void The_counter_passes_every_number_and_dives_below_the_steps()
    {
        var bar = Templates.Create("CoopRewardTrackAnimation", canvas.Layers.Screens.Object)!;
        var track = RewardTrackSamples.Track(3, progress: 2, next: 0);
        bar.Get<RewardTrackLayout>()!.SetData(new RewardTrackLayout.Data(track));
        Frames(3);
        var (counter, number, animation) = (bar.Find("counter")!.Rectangle!, bar.Find("counterLabel")!.Get<Label>()!, bar.Get<CoopRewardTrackAnimation>()!);
        Assert.Equal(("2", 0), (number.Text, counter.AnchoredPosition.Y));

        track.Set(new Verrow.Common.LoginRewards.RewardTrackProgressDto { Progress = 20 });
        animation.UpdateProgressBar();
        List<(string Number, float X, float Y)> seen = [];
        for (int i = 0; i < 120; i++)
        {
            Frames(1);
            seen.Add((number.Text, counter.AnchoredPosition.X, counter.AnchoredPosition.Y));
        }
        Assert.Equal(Enumerable.Range(3, 18).Select(static one => $"{one}"), seen.Select(static one => one.Number).Distinct());
        Assert.Equal(seen.Select(static one => one.X).Order(), seen.Select(static one => one.X));
        Assert.Equal(-35, seen.Where(static one => one.Number == "5").Min(static one => one.Y), 1);
        Assert.Equal(0, seen.Last(static one => one.Number == "12").Y);
        Assert.Equal(("20", 343, -35, false), (number.Text, MathF.Round(counter.AnchoredPosition.X), counter.AnchoredPosition.Y, animation.IsAnimating));
        Assert.Equal(343, bar.Find("progressBarFill")!.Rectangle!.Width, 1);
    }
}
