namespace Hollyrest;

/// A flow, step or action that is cleaned up at the end of the frame in which it ended.
public interface NUFCleanable
{
    void Cleanup();
}

/// One lesson of the tutorial. A flow starts when a trigger fires and its conditions hold, and then runs step by step.
public sealed class NUFFlow : NUFCleanable
{
    List<NUFTrigger> triggers = [], earlyExitTriggers = [];
    List<NUFCondition> conditions = [];
    List<NUFStep> steps = [], earlyExitSteps = [];

    public string Name { get; private set; } = "";
    public NUFStep? ActiveStep { get; private set; }
    public int CurrentStepIndex { get; private set; }
    public IReadOnlyList<NUFStep> Steps => steps;

    /// Flows without triggers are tried whenever the challenge feed changes, and start if their conditions hold.
    public bool IsTriggered => triggers.Count > 0;

    static NUFManager? Manager => NUFManager.Instance;

    /// Reads the flow's file and registers its triggers.
    public void LoadData(Dictionary<string, object?>? jsonData)
    {
        if (jsonData is null)
        {
            LogError("NUFFlow - jsonData is null!");
            return;
        }
        if (!jsonData.ContainsKey("name")) Log.LogError("Found No name on NUFFlow", Log.Channel.NUF);
        Name = jsonData.GetString("name");
        triggers = jsonData.ParseList("triggers", static one => NUFParse.ParseTrigger(one, isEarlyExitTrigger: false));
        foreach (var trigger in triggers) trigger.RegisterTrigger(this);
        earlyExitTriggers = jsonData.ParseList("earlyExitTriggers", static one => NUFParse.ParseTrigger(one, isEarlyExitTrigger: true));
        conditions = jsonData.ParseList("conditions", NUFParse.ParseCondition);
        steps = jsonData.ParseList("steps", NUFParse.ParseStep);
        earlyExitSteps = jsonData.ParseList("earlyExitSteps", NUFParse.ParseStep);
    }

    // ---- called by triggers ----

    public void OnFlowTriggered()
    {
        Log.LogChannel($"OnFlowTriggered - {Name}", Log.Channel.NUF);
        // The conditions come last, since some of them hold only once.
        if (!NUFManager.DisableNUF && !NUFManager.IsNUFFlowActive && AllConditionsMet()) Manager?.StartFlow(this, force: false);
    }

    public void OnParalellTriggered()
    {
        if (AllConditionsMet()) Manager?.StartParalellFlow(this);
    }

    public void OnEarlyExitTriggered()
    {
        if (Manager?.IsRunning(this) != true) return;
        foreach (var content in earlyExitSteps.SelectMany(static step => step.Contents)) content.ActivateContent();
        Manager.EndFlow(this);
        Cleanup();
    }

    public bool AllConditionsMet() => NUFCondition.AreAllMet(conditions);

    // ---- steps ----

    public void StartFlow()
    {
        foreach (var trigger in earlyExitTriggers) trigger.RegisterTrigger(this);
        CurrentStepIndex = 0;
        PerformStep(0);
    }

    public void PerformStep(int index)
    {
        if (index >= steps.Count)
        {
            Manager?.EndFlow(this);
            return;
        }
        ActiveStep = steps[index];
        ActiveStep.PerformStep(OnStepCompleted);
    }

    public void OnStepCompleted()
    {
        ActiveStep = null;
        PerformStep(++CurrentStepIndex);
    }

    public void Cleanup()
    {
        foreach (var trigger in triggers) trigger.UnregisterTrigger(this);
        Interrupt();
    }

    /// Stops the flow. Its triggers stay registered and can start it again.
    public void Interrupt()
    {
        foreach (var step in steps) step.Cleanup();
        ActiveStep = null;
        foreach (var trigger in earlyExitTriggers) trigger.UnregisterTrigger(this);
        foreach (var step in earlyExitSteps) step.Cleanup();
    }

    public static void LogError(string s) => Log.LogError(s, Log.Channel.NUF);

    public override string ToString() => Name;
}
