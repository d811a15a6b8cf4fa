namespace Aldervane.Torvane;

/// Starts the agent, and ends a test during which the game stands still.
public sealed class AutomationRunner : Component
{
    Timer? watch;
    int still;

    /// In seconds without a frame.
    public static int Patience { get; set; } = 120;

    /// What to do about a game that will never draw again, once its summary is written.
    public static Action GiveUp { get; set; } = static () => Environment.Exit(1);

    TorvaneTestRunner runner = null!;

    /// From now on commands do something.
    public static void Use(ITorvaneHands hands)
    {
        TorvaneCommand.Hands = hands;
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
    static bool Cheat(string line) => CustomCommandRegistry.Knows(line) ? CustomCommandRegistry.ExecuteCommand(line) : DebugMenu.Do(line);

    public override void OnCreate() => watch = new(_ => Look(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
    public override void OnUpdate() => Volatile.Write(ref still, 0);
    public override void OnDestroy() => watch?.Dispose();

    void Look()
    {
        if (Interlocked.Increment(ref still) != Patience) return;
        runner.Abandon($"the game has stood still for {Patience} s");
        GiveUp();
    }
}
