using Stage;

public class NoticeTests : StageTest
{
    [Fact]
    public void A_listener_that_fails_keeps_no_notice_from_the_others()
    {
        var heard = new List<string>();
        Loop.FocusChanged += static _ => throw new InvalidOperationException("oops");
        Loop.FocusChanged += focused => heard.Add($"focus {focused}");
        Loop.PauseChanged += static _ => throw new InvalidOperationException("oops");
        Loop.PauseChanged += paused => heard.Add($"pause {paused}");
        Loop.Quitting += static () => throw new InvalidOperationException("oops");
        Loop.Quitting += () => heard.Add("quit");
        Loop.SetFocused(false);
        Loop.SetPaused(true);
        Loop.Quit();
        Assert.Equal(["focus False", "pause True", "quit"], heard);
        Assert.Equal(3, TakeErrors().Count);
    }
}
