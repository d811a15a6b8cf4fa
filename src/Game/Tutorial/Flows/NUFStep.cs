namespace Hollyrest;

/// A chain of actions. It ends with the chain, or when what it waits for has happened.
public sealed class NUFStep : NUFCleanable
{
    List<NUFCondition> conditions = [];
    Action? onStepComplete;
    bool isCompletionRegistered;

    public string Name { get; private set; } = "";
    public List<NUFContent> Contents { get; private set; } = [];
    public NUFEvent CompletionType { get; private set; }

    /// In seconds; 0 for none. Only what waits for an event has one.
    public int TimeOut { get; private set; }

    public bool IsComplete { get; private set; }

    public NUFStep LoadData(Dictionary<string, object?> stepData)
    {
        Name = stepData.GetString("name");
        conditions = stepData.GetSound("conditions", NUFParse.ParseCondition);
        Contents = stepData.GetSound("contents", NUFParse.ParseContent);
        CompletionType = ReadCompletion(stepData.GetString("completion"));
        TimeOut = int.TryParse(stepData.GetString("timeOut"), System.Globalization.CultureInfo.InvariantCulture, out int seconds) ? seconds : 0;
        return this;
    }

    static NUFEvent ReadCompletion(string name)
    {
        try { return name.Length == 0 ? NUFEvent.NULL : Enum.Parse<NUFEvent>(name); }
        catch (ArgumentException exception)
        {
            NUFFlow.LogError($"Caught exception while loading NUFStep's Completion Type {exception.Message}");
            return NUFEvent.NULL;
        }
    }

    public void PerformStep(Action onStepComplete)
    {
        IsComplete = false;
        Log.LogChannel($"PerformStep - {Name}", Log.Channel.NUF);
        this.onStepComplete = onStepComplete;
        if (CompletionType != NUFEvent.NULL)
        {
            isCompletionRegistered = true;
            EventManager.AddListener(CompletionType, CompleteStep);
            if (TimeOut > 0) StartTimeOut();
        }
        if (conditions.Exists(static one => !one.TestCondition()))
        {
            CompleteStep();
            return;
        }
        foreach (var content in Contents) content.Screen = NUFContent.Here;
        NUFContent.Chain(Contents, CompletionType == NUFEvent.NULL ? CompleteStep : null);
    }

    /// The next step begins at once; this one is put away at the frame's end.
    public void CompleteStep()
    {
        IsComplete = true;
        var next = onStepComplete;
        onStepComplete = null;
        next?.Invoke();
        NUFManager.Instance?.MarkForCleanup(this);
    }

    async void StartTimeOut()
    {
        double end = Loop.Now + TimeOut;
        // A lesson that was left early waits for nothing, and mustn't end the next one.
        await Wait.Until(() => IsComplete || !isCompletionRegistered || Loop.Now >= end);
        if (IsComplete || !isCompletionRegistered) return;
        NUFFlow.LogError($"Step [{Name}] has timed out after {TimeOut} seconds");
        NUFManager.Instance?.EndActiveFlow();
        Cleanup();
        IsComplete = true;
    }

    public void Cleanup()
    {
        if (isCompletionRegistered)
        {
            EventManager.RemoveListener(CompletionType, CompleteStep);
            isCompletionRegistered = false;
        }
        foreach (var content in Contents) content.Cleanup();
    }
}
