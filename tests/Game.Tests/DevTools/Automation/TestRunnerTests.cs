using System.Collections;
using Aldervane.Torvane;
using Stage;

public sealed class TestRunnerTests : StageTest
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly Puppet hands = new();
    readonly List<string> log = [];

    string Summary => File.ReadAllText(Path.Combine(folder, "summary.txt"));

    public TestRunnerTests()
    {
        TorvaneCommand.Driver = hands;
        var before = Output.Handler;
        Output.Handler = (kind, text, exception) =>
        {
            lock (log) log.Add(text);
            before(kind, text, exception);
        };
    }

    TorvaneTestRunner Begin(params string[] lines)
    {
        var test = TestScript.Read("roses", lines);
        test.OutputFilename = Path.Combine(folder, "summary");
        var runner = new SceneObject("runner").Add<TorvaneTestRunner>();
        runner.Play(test);
        return runner;
    }

    [Fact]
    public void Whoever_reads_the_summary_sees_how_long_each_step_took_and_how_smoothly()
    {
        var runner = Begin("do wait 2", "do nothing");
        Frames(300);
        Assert.False(runner.HasFailed);
        Assert.Matches(@"^roses 1/1 \(100 %\) passed\n\t  1 do wait 2: 2\.\d s, 60 frames a second\n\t  2 do nothing: 0\.\d s", Summary);
    }

    [Theory]
    [InlineData("do hang", "It hasn't ended after 1800 s")]
    [InlineData("do refuse", "the gate is shut")]
    [InlineData("do break", "It broke off with an error, which is in the log")]
    public void A_test_ends_at_the_step_that_fails_and_says_why(string line, string why)
    {
        var runner = Begin("do nothing", line, "do nothing");
        Frames(2000, seconds: 1);
        Assert.True(runner.HasFailed);
        Assert.StartsWith("roses 0/1 (0 %) passed\n", Summary);
        Assert.EndsWith($"Failed at step 2 of 3 of roses, {line}: {why}\n", Summary);
        Assert.Equal(2, hands.Done.Count);
        TakeErrors();
    }

    [Fact]
    public void A_step_may_say_that_it_takes_longer()
    {
        var runner = Begin("do take an hour", "do nothing");
        Frames(3700, seconds: 1);
        Assert.Equal((false, 2), (runner.HasFailed, hands.Done.Count));
    }

    [Fact]
    public void What_is_typed_is_told_to_nobody()
    {
        Begin("type open sesame", "User/Spoof User 11111111-2222-3333-4444-555555555555", "do refuse");
        Frames(30);
        Assert.Contains("type open sesame", hands.Done);
        Assert.Contains("type …", Summary);
        Assert.Contains("User/Spoof User …", Summary);
        string told = Summary + string.Join("\n", log) + string.Join("\n", TakeErrors());
        Assert.DoesNotContain("sesame", told);
        Assert.DoesNotContain("11111111", told);
    }

    [Fact]
    public void A_failure_may_be_passed_over()
    {
        var test = TestScript.Read("roses", ["do refuse", "do nothing", "do refuse", "do nothing", "do refuse", "do nothing"]);
        test.Commands[0].IsRequired = false;
        test.Commands[2].NumberOfCommandsToSkipOnFailure = 1;
        test.Commands[4].SucceedImmediatelyOnFailure = true;
        var runner = new SceneObject("runner").Add<TorvaneTestRunner>();
        runner.Play(test);
        Frames(60);
        Assert.False(runner.HasFailed);
        Assert.Equal(["do refuse", "do nothing", "do refuse", "do refuse"], hands.Done);
    }

    [Fact]
    public void A_test_within_a_test_fails_it()
    {
        string inner = Path.Combine(folder, "thorns.lines");
        File.WriteAllText(inner, "# They hurt\ndo nothing\n\ndo refuse\n");
        var runner = Begin($"test {inner}", "do nothing");
        Frames(60);
        Assert.True(runner.HasFailed);
        Assert.Matches(@"^roses 0/1 .*\n(.*\n)+\tthorns 0/1 \(0 %\) passed\n(.*\n)*.*Failed at step 2 of 2 of thorns, do refuse: the gate is shut\n$", Summary);
        Assert.Contains("thorns has failed", Summary);
        TakeErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_end_of_the_game_is_a_failure_unless_the_test_asked_for_it(bool isAsked)
    {
        var runner = Begin(isAsked ? ["do nothing", "do quit"] : ["do hang", "do quit"]);
        Frames(10);
        if (!isAsked) Loop.Quit();
        Assert.Equal(!isAsked, runner.HasFailed);
        Assert.StartsWith($"roses {(isAsked ? 1 : 0)}/1", Summary);
        Frames(10);
        Assert.Equal(isAsked ? 0 : 1, TakeErrors().Count);
    }

    [Fact]
    public void What_helps_a_game_to_get_ready_doesnt_wait_for_it()
    {
        var runner = new SceneObject("early").Add<TorvaneTestRunner>();
        runner.ShouldWaitUntilGameReady = true;
        runner.Play(TestScript.Read("early", ["do open the gate", "do nothing"]));
        Frames(60);
        Assert.Equal(["do open the gate"], hands.Done);
        TorvaneTestRunner.IsGameReady = true;
        Frames(60);
        Assert.Equal((false, 2), (runner.HasFailed, hands.Done.Count));
    }

    [Fact]
    public void A_game_that_never_gets_ready_or_stands_still_ends_the_test_all_the_same()
    {
        var late = new SceneObject("late").Add<TorvaneTestRunner>();
        late.ShouldWaitUntilGameReady = true;
        late.Play(TestScript.Read("late", ["do nothing"]));
        Frames(310, seconds: 1);
        Assert.True(late.HasFailed);
        Assert.Contains("Failed before the first step of late: the game wasn't ready after 300 s", late.Summary);

        using var givenUp = new ManualResetEventSlim();
        (AutomationRunner.HangTimeout, AutomationRunner.OnHang, TorvaneTestRunner.IsGameReady) = (2, givenUp.Set, true);
        var stuck = AutomationRunner.Begin(TestScript.Read("stuck", ["do nothing", "do hang"]));
        Frames(20);
        Assert.True(givenUp.Wait(TimeSpan.FromSeconds(30)));
        Assert.Contains("Failed at step 2 of 2 of stuck, do hang: the game has stood still for 2 s", stuck.Summary);
        TakeErrors();
    }

    public override void Dispose()
    {
        base.Dispose();
        TorvaneTestRunner.IsGameReady = false;
        TestFolder.Delete(folder);
    }

    sealed class Puppet : ITestDriver
    {
        public List<string> Done { get; } = [];

        public bool HasCommand(string method) => method == "do";

        public bool CanRunBeforeReady(TorvaneCommand command) => (command as CustomMethodCommand)?.Arguments == "open the gate";

        public IEnumerator Do(TorvaneCommand command)
        {
            string what = (command as CustomMethodCommand)?.Arguments ?? "";
            Done.Add(command is CustomMethodCommand ? $"do {what}" : $"type {command.CommandData}");
            if (what == "wait 2") yield return Wait.RealSeconds(2);
            if (what == "take an hour")
            {
                command.Timeout = 3700;
                yield return Wait.RealSeconds(3600);
            }
            while (what == "hang") yield return null;
            if (what == "break") throw new InvalidOperationException("a twig");
            if (what == "refuse") command.LogFailureReason("the gate is shut");
            if (what is "refuse" or "quit") command.HandleNativeCommandResult(what == "quit");
            if (what == "quit") Loop.Quit();
        }
    }
}
