using Hollyrest;
using Stage;

public class StarScoreTests : GameTest
{
    [Fact]
    public void Stars_fly_from_the_result_to_the_score_and_are_gone()
    {
        Templates.Create("ResultsStarsBar", canvas.Object);
        var flyUp = Templates.Create("ChallengeResultsLayout", canvas.Object)!.Below<StarScoreFlyUpAnimation>()!;
        flyUp.FullSequence(2.5f);
        Frames(20);
        Assert.Equal([1, 1, 0.5f, 0, 0], flyUp.Object.AllBelow<Stars>().Select(static star => star.Amount));
        Frames(120);
        Assert.Empty(flyUp.Object.AllBelow<Stars>());
    }

    [Fact]
    public void The_score_counts_up_to_what_it_is_now()
    {
        var score = Templates.Create("StarScore", canvas.Object)!;
        score.Get<StarScoreHeaderAnimation>()!.FullSequence(3, 4);
        Frames(8);
        string halfway = score.Below<Label>()!.Text;
        Frames(120);
        Assert.Equal(("3.60", "4.00"), (halfway, score.Below<Label>()!.Text));
    }
}
