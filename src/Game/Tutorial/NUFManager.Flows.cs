namespace Hollyrest;

// Runs the flows: one active flow that leads the player, and others in parallel.
public partial class NUFManager
{
    readonly List<NUFFlow> paralellFlows = [];
    readonly Queue<NUFCleanable> markedForCleanup = [];

    NUFFlow? activeFlow;

    public static NUFManager? Instance => Engine.Get<NUFManager>();

    public static bool IsNUFFlowActive => Instance is { activeFlow.Name.Length: > 0 };

    public string? ActiveFlowName => activeFlow?.Name;

    /// Whether this is the active flow, and not one that runs in parallel.
    public static bool IsActive(string flowName) => Instance?.activeFlow?.Name == flowName;

    public bool IsFlowNameActive(string name) => activeFlow?.Name == name || paralellFlows.Exists(one => one.Name == name);
    internal bool IsRunning(NUFFlow flow) => flow == activeFlow || paralellFlows.Contains(flow);

    public NUFFlow? FindFlow(string name) => nufflows.GetValueOrDefault(name);

    /// Removes an input blocker that a flow has left without a time limit.
    static void Unblock() => TargetUtils.TutorialHighlight?.ToggleInputBlocker(false);

    public void StartFlow(string nufFlow, bool force)
    {
        if (!FinishedNUFOnRails) Unblock();
        if (FindFlow(nufFlow) is { } flow) StartFlow(flow, force);
    }

    /// Does nothing while another flow is active, unless forced.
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

    /// Stops the active flow when the player leaves in the middle of it. Its triggers can start it again from the beginning, since what it showed is gone.
    public void InterruptActiveFlow()
    {
        var interrupted = activeFlow;
        activeFlow = null;
        interrupted?.Interrupt();
        ResetProfileSwitches();
    }

    /// Resets the switches for the profile, which would otherwise also open on the inbox during other flows.
    void ResetProfileSwitches() => (profileOpenInboxTab, disableProfileRefresh) = (false, false);

    /// <inheritdoc cref="InterruptActiveFlow"/>
    public void InterruptFlow(string name)
    {
        if (IsActive(name)) InterruptActiveFlow();
    }

    /// Cleans up at the end of the frame, never within the call that ended the flow, step or action.
    public void MarkForCleanup(NUFCleanable nufObject) => markedForCleanup.Enqueue(nufObject);

    public override void OnLateUpdate()
    {
        while (markedForCleanup.TryDequeue(out var ended)) ended.Cleanup();
    }

    // ---- start of the game ----

    static readonly List<NUFFlow> onGameLoadedFlows = [];

    public static void RegisterFlowForOnGameLoaded(NUFFlow flow) => onGameLoadedFlows.Add(flow);
    public static void UnregisterFlowForOnGameLoaded(NUFFlow flow) => onGameLoadedFlows.Remove(flow);

    /// Returns whether a flow has taken over the first screen.
    public static bool StartGame()
    {
        if (DisableNUF) return false;
        foreach (var flow in onGameLoadedFlows.ToArray()) flow.OnFlowTriggered();
        return IsNUFFlowActive;
    }
}
