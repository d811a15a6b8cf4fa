namespace Aldervane.Torvane;

/// How far a test has got, and how long each step took.
sealed class TestRun(TorvaneTest test, TestRun? parent)
{
    readonly List<string> steps = [];
    readonly double startTime = Loop.RealTime;
    double stepStartTime;
    long stepFrame;

    public TorvaneTest Test => test;
    public TorvaneCommand? Command { get; private set; }
    public TestResultSummary Summary { get; } = new() { TestName = test.Name, ParentName = parent?.Test.Name };
    public IReadOnlyList<string> Steps => steps;
    public string Failure { get; private set; } = "";
    public float Seconds => (float)(Loop.RealTime - startTime);

    public string CurrentStepText => Command is null
        ? $"before the first step of {test.Name}"
        : $"at step {Command.Index + 1} of {test.Commands.Count} of {test.Name}, {TestScript.Describe(Command)}";

    public bool IsLastStepDone => Command is { Status: TorvaneCommandStatus.Success } && Command == test.Commands[^1];

    public void Begin(TorvaneCommand command, int index)
    {
        (Command, stepStartTime, stepFrame) = (command, Loop.RealTime, Loop.Frame);
        (command.Index, command.Status) = (index, TorvaneCommandStatus.Running);
        command.PrepareToExecute();
        Output.Info($"step {index + 1}: {TestScript.Describe(command)}");
    }

    public void EndStep()
    {
        double seconds = Loop.RealTime - stepStartTime;
        string rate = Command!.SuppressFpsCollection || seconds <= 0 ? "" : $", {(Loop.Frame - stepFrame) / seconds:0.#} frames a second";
        string outcome = Command.Status == TorvaneCommandStatus.Success ? "" : " – failed";
        steps.Add($"{Command.Index + 1,3} {TestScript.Describe(Command)}: {seconds:0.0} s{rate}{outcome}");
    }

    /// Counts one repetition of the test, as passed if failure is null.
    public void Count(string? failure)
    {
        if (failure is null) Summary.NumberOfSuccesses++;
        else
        {
            Summary.NumberOfFailures++;
            steps.Add(Failure = $"Failed {CurrentStepText}: {failure}");
        }
    }

    public void End()
    {
        Summary.EndTime = Loop.UtcNow;
        Summary.SummaryMessage = string.Join(parent is null ? "\n\t" : "\n\t\t", steps);
    }
}
