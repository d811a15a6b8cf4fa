namespace Aldervane.Torvane;

/// Starts tests with the automation agent. A watchdog timer aborts a test when the game hangs.
public sealed class AutomationRunner : Component
{
    Timer? watch;
    int still;

    /// Seconds without a frame after which the game counts as hung.
    public static int HangTimeout { get; set; } = 120;

    /// Called when the game hangs, after the test's summary is written. Ends the process, unless a test replaces it.
    public static Action OnHang { get; set; } = static () => Environment.Exit(1);

    TorvaneTestRunner runner = null!;

    /// Connects the agent with the code that carries out its commands, with the console, and with the parameters of the run.
    public static void Use(ITestDriver hands)
    {
        TorvaneCommand.Driver = hands;
        TorvaneCheatCommandInterop.CheatCommandHandler ??= Cheat;
        AutomationConfigProvider.ActiveProvider = new MobileAutomationConfigProvider();
    }

    /// Plays a test as soon as the game is ready.
    public static TorvaneTestRunner Begin(TorvaneTest test)
    {
        var agent = new SceneObject("automation");
        agent.Add<PermanentObject>();
        if (AutomationConfigProvider.RunId is not null) agent.Add<MetricsRecorder>();
        var starter = new AutomationRunner { runner = (TorvaneTestRunner)Activator.CreateInstance(TorvaneServiceConfig.TestRunnerType)! };
        agent.Add(starter.runner);
        agent.Add(starter);
        starter.runner.ShouldWaitUntilGameReady = true;
        starter.runner.Play(test);
        return starter.runner;
    }

    /// The agent's own commands come before the console's lines.
    static bool Cheat(string line) => CustomCommandRegistry.HasCommand(line) ? CustomCommandRegistry.ExecuteCommand(line) : DebugMenu.Do(line);

    public override void OnCreate() => watch = new(_ => Look(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
    public override void OnUpdate() => Volatile.Write(ref still, 0);
    public override void OnDestroy() => watch?.Dispose();

    void Look()
    {
        if (Interlocked.Increment(ref still) != HangTimeout) return;
        runner.EndRunningTests($"the game has stood still for {HangTimeout} s");
        OnHang();
    }
}
