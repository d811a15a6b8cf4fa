using Aldervane.Torvane;
using Hollyrest;
using Stage;

/// Commands of scripted UI tests other than taps.
public class GameDriverCommandTests : PlayingTest
{
    string Play(params string[] lines)
    {
        AutomationRunner.Use(new GameDriver());
        var runner = new SceneObject("runner").Add<TorvaneTestRunner>();
        bool isOver = false;
        runner.OnTestFinished += () => isOver = true;
        var test = TestScript.Read("tricks", lines);
        test.Commands[^1].Timeout = Math.Min(test.Commands[^1].Timeout, 5);
        runner.Play(test);
        Until(() => isOver);
        TakeErrors();
        return runner.Summary;
    }

    [Fact]
    public void Sliders_go_where_they_are_pulled_and_lists_with_the_finger()
    {
        Show<StylesScreen>("Buttons");
        Assert.Contains("(100 %) passed", Play("still Music", "slide Music to 0.2"));
        var slider = Assert.Single(Scene.All<Slider>(), static slider => Math.Abs(slider.Value - 0.2) < 0.01);

        var list = slider.Object.Above<ScrollView>()!;
        float before = list.Content.WorldArea.Center.Y;
        Assert.Contains("(100 %) passed", Play("pull Primary to 0.5 0.95"));
        Assert.True(list.Content.WorldArea.Center.Y > before);
        Assert.Contains("Nothing is held", Play("drop Music"));
    }

    [Fact]
    public void A_test_fails_where_the_game_says_something_else()
    {
        UntilConnected();
        Assert.Contains("(100 %) passed", Play(
            "publish before = GlobalData.UserData.Inventory.GetCount(1,2)",
            "adjust 1 2 1000",
            "assert GlobalData.UserData.Inventory.GetCount(1,2) = before + 1000"));
        Assert.Contains("Failed at step 1 of 1 of tricks, assert GlobalData.Level < 0: It isn't true after 5 s", Play("assert GlobalData.Level < 0"));
        Show<StylesScreen>("Buttons");
        Assert.Contains("It says \"Music\" after 5 s", Play("says Music = Silence"));
        Assert.Contains("Failed at step 1 of 1", Play("popup Nowhere"));
    }
}
