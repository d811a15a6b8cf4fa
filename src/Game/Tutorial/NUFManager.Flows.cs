namespace Hollyrest;

// One flow leads the player; others may run beside it.
public partial class NUFManager
{
    readonly List<NUFFlow> paralellFlows = [];
    readonly Queue<NUFCleanable> markedForCleanup = [];

    NUFFlow? activeFlow;

    public static NUFManager? Instance => Engine.Get<NUFManager>();

    public static bool IsNUFFlowActive => Instance is { activeFlow.Name.Length: > 0 };

    public string? ActiveFlowName => activeFlow?.Name;

    /// Leads the player, not only runs beside others.
    public static bool IsActive(string flowName) => Instance?.activeFlow?.Name == flowName;

    public bool IsFlowNameActive(string name) => activeFlow?.Name == name || paralellFlows.Exists(one => one.Name == name);
    internal bool IsRunning(NUFFlow flow) => flow == activeFlow || paralellFlows.Contains(flow);

    public NUFFlow? FindFlow(string name) => nufflows.GetValueOrDefault(name);

    /// A lesson may have blocked all input without saying for how long.
    static void Unblock() => TargetUtils.TutorialHighlight?.ToggleInputBlocker(false);

    /// One that isn't there leads nobody.
    public void StartFlow(string nufFlow, bool force)
    {
        if (!FinishedNUFOnRails) Unblock();
        if (FindFlow(nufFlow) is { } flow) StartFlow(flow, force);
    }

    /// Does nothing while another leads, unless it is forced.
    public void StartFlow(NUFFlow flow, bool force)
    {
        Log.LogChannel($"Start Flow - {flow.Name}", Log.Channel.NUF);
        if (DisableNUF || IsNUFFlowActive && !force) return;
        if (activeFlow != flow) EndActiveFlow();
        activeFlow = flow;
        flow.StartFlow();
        EventManager.Invoke(NUFEvent.NUFFlowStarted);
    }

    public void StartParalellFlow(NUFFlow flow)
    {
        Log.LogChannel($"StartParalellFlow - {flow.Name}", Log.Channel.NUF);
        if (DisableNUF || IsFlowNameActive(flow.Name)) return;
        paralellFlows.Add(flow);
        flow.StartFlow();
        EventManager.Invoke(NUFEvent.NUFFlowStarted);
    }

    public void EndFlow(NUFFlow? flow)
    {
        if (flow is null) return;
        Log.LogChannel($"End Flow - {flow.Name}", Log.Channel.NUF);
        if (flow == activeFlow) activeFlow = null;
        else paralellFlows.Remove(flow);
        MarkForCleanup(flow);
        _ = Engine.Get<MailManager>()?.GetCount();
    }

    public void EndActiveFlow() => EndFlow(activeFlow);

    /// Whoever goes away in the middle of a lesson gets it again: what it showed is gone, and what it taught may be, too.
    public void InterruptActiveFlow()
    {
        var interrupted = activeFlow;
        activeFlow = null;
        interrupted?.Interrupt();
        KeepProfileAsItIs();
    }

    /// Otherwise it would open on the letters during other lessons, too.
    void KeepProfileAsItIs() => (profileOpenInboxTab, disableProfileRefresh) = (false, false);

    /// <inheritdoc cref="InterruptActiveFlow"/>
    public void InterruptFlow(string name)
    {
        if (IsActive(name)) InterruptActiveFlow();
    }

    /// At the end of the frame, never within the call that ended it.
    public void MarkForCleanup(NUFCleanable nufObject) => markedForCleanup.Enqueue(nufObject);

    public override void OnLateUpdate()
    {
        while (markedForCleanup.TryDequeue(out var ended)) ended.Cleanup();
    }

    // ---- when the game begins ----

    static readonly List<NUFFlow> onGameLoadedFlows = [];

    public static void RegisterFlowForOnGameLoaded(NUFFlow flow) => onGameLoadedFlows.Add(flow);
    public static void UnregisterFlowForOnGameLoaded(NUFFlow flow) => onGameLoadedFlows.Remove(flow);

    /// True when the tutorial takes the first screen.
    public static bool StartGame()
    {
        if (DisableNUF) return false;
        foreach (var flow in onGameLoadedFlows.ToArray()) flow.OnFlowTriggered();
        return IsNUFFlowActive;
    }
}
