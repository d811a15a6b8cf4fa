using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using static Hollyrest.SeriesProgressionBarMarker.IconState;

public sealed class SeriesTests : ChallengeTest
{
    [Fact]
    public void A_series_shows_what_was_missed_entered_and_is_still_to_come()
    {
        Add(-60, -30, Series, 20);
        Add(-30, 1, Series, 20);
        Add(-1, 5, Series, 20);
        Add(5, 9, Series, 20);
        Enter(2);
        Change("series", "INSERT INTO series (id, name, challenges) VALUES (20, 'Roses', '[1,2,3,4]')");
        var bar = Templates.Create("SeriesProgressionBar", canvas.Object)!.Get<SeriesProgressionBar>()!;
        bar.SetData(Content.Series[20]);
        bar.HighlightCurrentChallenge(3);
        Assert.Equal([Missed, Completed, Lived, NotLived], bar.GetIconStateList());
        Assert.Equal([false, false, true, false],
            bar.Object.AllBelow<SeriesProgressionBarMarker>().Select(static marker => marker.Object.Children[0].ActiveSelf));
    }

    /// Of the four challenges, the first was missed, the second entered, the third is open and the fourth is still to come.
    [Theory]
    [InlineData("[1]", "SeriesWon")]
    [InlineData("[3]", null)]
    [InlineData("[4]", "SeriesOutOfReach")]
    public void A_series_tells_when_its_prizes_are_won_or_cannot_be_any_more(string goal, string? outcome)
    {
        Add(-60, -30, Series, 20);
        Add(-30, 1, Series, 20);
        var open = Add(-1, 5, Series, 20);
        Add(5, 9, Series, 20);
        Enter(2);
        Change("series", "INSERT INTO series (id, name, challenges) VALUES (20, 'Roses', '[1,2,3,4]')");
        ConfigService.Config["series_reward_placement"] = goal;
        var prizes = Templates.Create("SeriesPrizes", canvas.Object)!.Get<SeriesPrizes>()!;
        prizes.SetData(open);
        string[] outcomes = [StringConstants.Series.SeriesWon, StringConstants.Series.SeriesOutOfReach];
        Assert.Equal(outcome is null ? [] : [Loc.Get(outcome)], prizes.Object.AllBelow<Label>().Select(static label => label.Text).Where(outcomes.Contains));
    }
}
