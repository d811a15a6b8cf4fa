namespace Hollyrest;

/// A sequence of actions. A step ends after its last action, or with its completion event if it has one.
public sealed class NUFStep : NUFCleanable
{
    List<NUFCondition> conditions = [];
    Action? onStepComplete;
    bool isCompletionRegistered;

    public string Name { get; private set; } = "";
    public List<NUFContent> Contents { get; private set; } = [];
    public NUFEvent CompletionType { get; private set; }

    /// Timeout for the completion event in seconds; 0 for none.
    public int TimeOut { get; private set; }

    public bool IsComplete { get; private set; }

    public NUFStep LoadData(Dictionary<string, object?> stepData)
    {
        Name = stepData.GetString("name");
        conditions = stepData.ParseList("conditions", NUFParse.ParseCondition);
        Contents = stepData.ParseList("contents", NUFParse.ParseContent);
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

    /// Starts the next step at once. This one is cleaned up at the end of the frame.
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
        // The timeout of an interrupted flow must not end the flow after it.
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
