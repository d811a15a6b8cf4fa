using System.Collections;

namespace Aldervane.Torvane;

/// Plays a test, command by command, and tells what came of it.
public class TorvaneTestRunner : Component
{
    /// Extra seconds before a wait command times out, since its Timeout is also how long it lasts.
    const float GracePeriod = 5;

    readonly List<TestResultSummary> summaries = [];
    readonly Stack<TestRun> runs = [];
    readonly SessionSummaryPublisher publisher = new();
    bool isFinished;

    public static event Action<TorvaneTest, TorvaneCommand?>? OnTestFailure;
    public static event Action<TorvaneTest>? OnTestSuccess;
    public event Action? OnTestFinished;

    /// Holds back commands until the game is ready, except for those that help it to get there.
    public bool ShouldWaitUntilGameReady { get; set; }
    /// <inheritdoc cref="ShouldWaitUntilGameReady"/>
    public static bool IsGameReady { get; set; }

    /// Seconds that the game has to get ready, before the test fails.
    public static float ReadyTimeout { get; set; } = 300;

    public bool HasFailed { get; private set; }

    /// Readable results of all tests that have run.
    public string Summary => SessionSummaryPublisher.Describe(summaries);

    public void Play(TorvaneTest test)
    {
        Loop.Quitting += OnQuitting;
        Run(PlayAll(test));
    }

    public override void OnDestroy() => Loop.Quitting -= OnQuitting;

    /// Quitting the game ends the test. It counts as a failure, unless the test's last command has just succeeded and may have asked for it.
    void OnQuitting() => EndRunningTests(runs.TryPeek(out var run) && run.IsLastStepDone ? null : "the game was closed");

    /// Ends all running tests, as passed if reason is null. May be called from the watchdog's thread while the main thread hangs.
    public void EndRunningTests(string? reason)
    {
        while (runs.TryPeek(out var run))
        {
            run.Count(reason);
            End(run);
        }
        Finish();
    }

    IEnumerator PlayAll(TorvaneTest test)
    {
        yield return Play(Begin(test));
        Finish();
    }

    IEnumerator WaitForGame(TorvaneCommand next)
    {
        bool canBegin = false;
        yield return new WaitUntilWithTimeout(() => canBegin = IsGameReady || TorvaneCommand.Driver?.CanRunBeforeReady(next) == true, ReadyTimeout);
        if (!canBegin) EndRunningTests($"the game wasn't ready after {ReadyTimeout} s");
    }

    TestRun Begin(TorvaneTest test)
    {
        var run = new TestRun(test, runs.TryPeek(out var around) ? around : null);
        runs.Push(run);
        summaries.Add(run.Summary);
        return run;
    }

    IEnumerator Play(TestRun run)
    {
        var test = run.Test;
        for (int time = 0; time < test.TestRepeatCount; time++)
        {
            TorvaneCommand? failed = null;
            for (int i = 0; i < test.Commands.Count && failed is null; i++)
            {
                var command = test.Commands[i];
                if (ShouldWaitUntilGameReady && !IsGameReady) yield return WaitForGame(command);
                if (isFinished) yield break;
                run.Begin(command, i);
                yield return Play(command);
                if (isFinished) yield break;
                run.EndStep();
                if (command.Status == TorvaneCommandStatus.Success) continue;
                if (command.SucceedImmediatelyOnFailure) break;
                if (command.NumberOfCommandsToSkipOnFailure > 0) i += command.NumberOfCommandsToSkipOnFailure;
                else if (command.IsRequired) failed = command;
            }
            run.Count(failed?.ProgressMessage ?? (failed is null ? null : "nobody says why"));
            if (failed is null or ExecuteTestCommand || test.OutputFilename is null) continue;
            Window.Save(Path.ChangeExtension(test.OutputFilename, ".failed.png"));
            yield return null;
        }
        End(run);
    }

    IEnumerator Play(TorvaneCommand command)
    {
        bool isDone = false;
        var work = Run(Whole());
        while (work.IsRunning && command.Status == TorvaneCommandStatus.Running && command.ElapsedRunDuration < Limit()) yield return null;
        bool isLate = work.IsRunning;
        work.Stop();
        if (command.Status != TorvaneCommandStatus.Running) yield break;
        if (isLate) command.LogFailureReason($"{command.ProgressMessage ?? "It hasn't ended"} after {Limit()} s");
        else if (!isDone) command.LogFailureReason("It broke off with an error, which is in the log");
        command.HandleNativeCommandResult(isDone);

        // Evaluated in every frame, since a command may raise its own Timeout while it runs.
        float Limit() => command switch { ExecuteTestCommand => float.MaxValue, WaitCommand => command.Timeout + GracePeriod, _ => command.Timeout };

        IEnumerator Whole()
        {
            yield return command is ExecuteTestCommand other ? Play(other) : command.Execute();
            isDone = true;
        }
    }

    IEnumerator Play(ExecuteTestCommand command)
    {
        var around = runs.Peek().Test;
        var test = TestScript.Load(command.TestNameToExecute ?? "");
        (test.OutputFilename, command.ParentName) = (around.OutputFilename, around.Name);
        var run = Begin(test);
        yield return Play(run);
        if (run.Summary.NumberOfFailures == 0) yield break;
        command.LogFailureReason($"{test.Name} has failed");
        command.HandleNativeCommandResult(false);
    }

    void End(TestRun run)
    {
        runs.Pop();
        run.End();
        var (test, summary) = (run.Test, run.Summary);
        if (summary.NumberOfFailures == 0)
        {
            publisher.PublishSuccess(test.Name, run.Seconds, test.OutputFilename, run.Steps, summary.ParentName);
            OnTestSuccess?.Invoke(test);
            return;
        }
        HasFailed |= runs.Count == 0;
        publisher.PublishError(test.Name, run.Seconds, run.Failure, test.OutputFilename, run.Steps, summary.ParentName);
        OnTestFailure?.Invoke(test, run.Command);
    }

    void Finish()
    {
        if (isFinished) return;
        isFinished = true;
        publisher.Finish(summaries, []);
        CustomArtifactRegistry.RaisePublishEvent();
        if (HasFailed) Output.Error(Summary);
        else Output.Info(Summary);
        OnTestFinished?.Invoke();
    }
}
