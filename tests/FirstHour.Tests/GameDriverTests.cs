using Aldervane.Torvane;
using Hollyrest;
using Stage;

/// Scripted UI tests that run inside the game.
public class GameDriverTests() : PlayingTest(isLed: true)
{
    [Theory]
    [InlineData(null, null)]
    [InlineData("Design", "Failed at step 2 of 6 of meadow, tap Design: It isn't on ChallengeFeedScreen after 10 s")]
    public void A_test_goes_where_a_player_would_and_ends_where_a_button_is_missing(string? missing, string? failure)
    {
        AutomationRunner.Use(new GameDriver());
        if (missing is not null) new SceneObject("thief").Add<Thief>().Booty = missing;
        var runner = new SceneObject("runner").Add<TorvaneTestRunner>();
        bool isOver = false;
        runner.OnTestFinished += () => isOver = true;
        var test = TestScript.Read("meadow", ["tap Let’s go", "tap Design", "wait 2", "tap Design", "expect DesignScreen", "fill 1"]);
        if (missing is not null) test.Commands[1].Timeout = 10;
        runner.Play(test);
        Until(() => isOver);
        Assert.Equal(missing is not null, runner.HasFailed);
        Assert.Contains(failure ?? "meadow 1/1 (100 %) passed", runner.Summary);
        TakeErrors();
    }

    sealed class Thief : Component
    {
        public string Booty { get; set; } = "";

        public override void OnUpdate()
        {
            var bought = Scene.All<Button>().Where(one => one.Object.AllBelow<Label>().Any(label => label.Text == Booty));
            foreach (var button in bought.ToList()) button.Object.Destroy();
        }
    }
}
