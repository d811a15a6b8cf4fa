using Aldervane.Torvane;
using Hollyrest;
using Stage;

public class OverlayTests : GameTest
{
    T Create<T>() where T : class => CreateUtils.Create<T>(canvas.Layers.Root.Object, typeof(T).Name)!;

    [Fact]
    public void A_tester_goes_through_the_commands_and_changes_them()
    {
        var panel = Create<TorvaneEditCommandPanel>();
        Assert.False(panel.IsVisible);
        var test = TestScript.Read("roses", ["tap Grow", "wait 2", "expect Flower"]);
        panel.Show(test);
        Frames(60);
        Assert.Contains("Command 1 of 3: Click Element labeled \"Grow\"", Texts(panel));
        var (back, next) = (panel.Object.AllBelow<Button>().First(), panel.Object.AllBelow<Button>().ElementAt(1));
        Assert.Equal((false, true), (back.Interactable, next.Interactable));

        for (int i = 0; i < 3; i++) Finger.Tap(next);
        Assert.Equal(test.Commands[2], panel.CurrentCommand);
        Assert.Equal((true, false), (back.Interactable, next.Interactable));
        panel.Object.Below<TextField>()!.Text = "2.25";
        panel.Object.Below<TextField>()!.Text = "soon";
        Finger.Tap(panel.Object.Below<Toggle>()!);
        Assert.Equal((2.2f, false), (panel.CurrentCommand!.Timeout, panel.CurrentCommand.IsRequired));

        panel.DeleteCommand();
        Assert.Equal(test.Commands[1], panel.CurrentCommand);
        panel.DeleteCommand();
        panel.DeleteCommand();
        panel.DeleteCommand();
        Assert.Null(panel.CurrentCommand);
        Assert.Equal("", panel.Object.Below<TextField>()!.Text);
    }

    [Fact]
    public void How_a_test_went_shows_until_it_is_put_away_or_somebody_else_shows_it()
    {
        var feedback = Create<TorvaneUserFeedback>();
        new SceneObject("runner").Add<TorvaneTestRunner>().Play(new() { Name = "roses" });
        Frames(60);
        Assert.True(feedback.IsVisible);
        Assert.Contains("Torvane test \"roses\" completed successfully.", Texts(feedback));
        List<(string, bool)> heard = [];
        Action<string, bool> listener = (message, isError) => heard.Add((message, isError));
        TorvaneUserFeedback.OnFeedbackShown += listener;
        feedback.ShowFeedback("thorns", isError: true);
        TorvaneUserFeedback.OnFeedbackShown -= listener;
        Assert.Equal([("thorns", true)], heard);
        Assert.False(feedback.IsVisible);

        var leaf = SceneObject.Flat("leaf", canvas.Layers.Root.Object).Add<Box>();
        leaf.Color = new(0, 0.5f, 0);
        feedback.Run(feedback.HighlightTestFailureObject(leaf.Object));
        Frames(31);
        Assert.Equal(0.5f, leaf.Color.R, 0.05f);
        Assert.Equal(0.25f, leaf.Color.G, 0.05f);
        Frames(11, seconds: 1);
        Assert.Equal(new(0, 0.5f, 0), leaf.Color);
    }

    static List<string> Texts(Component view) => [.. view.Object.AllBelow<Label>().Select(static label => label.Text)];
}
