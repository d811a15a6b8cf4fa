namespace Hollyrest;

/// Base of the actions in a step. An action shows, changes or waits for something, and reports when it is complete.
public abstract class NUFContent : NUFCleanable
{
    List<NUFEvent> earlyCleanupEvents = [];
    Action? onComplete;
    bool hasCompleted, isEarlyCleanupRegistered;

    public string Name { get; private set; } = "";

    /// Name of the screen on which the step began. The player may have left it by the time that the action starts.
    public string? Screen { get; set; }

    /// Name of the current screen. Null on the profile of another player, where the tutorial shows nothing.
    public static string? Here =>
        CanvasManager.Instance?.TopScreen is { } top && top.Get<ProfileScreen>() is not { IsViewingMyself: false } ? top.Name : null;

    /// The action's entry in the flow's file.
    protected Dictionary<string, object?> ContentData { get; private set; } = [];

    protected bool HasCompleted => hasCompleted;

    public virtual void LoadData(Dictionary<string, object?> contentData)
    {
        ContentData = contentData;
        Name = contentData.GetString("name", contentData.GetString("type"));
        earlyCleanupEvents = [];
        foreach (object? written in contentData.GetList("earlyCleanupEvents"))
            if (!Enum.TryParse(written as string, out NUFEvent one)) Log.LogError($"invalid string {written}", Log.Channel.NUF);
            else if (one != NUFEvent.NULL) earlyCleanupEvents.Add(one);
    }

    /// Overrides have to call this before the action can complete, since it resets the completion.
    public virtual void ActivateContent()
    {
        Log.LogChannel($"Activate - {Name}", Log.Channel.NUF);
        hasCompleted = false;
        if (isEarlyCleanupRegistered) return;
        foreach (var one in earlyCleanupEvents) EventManager.AddListener(one, Cleanup);
        isEarlyCleanupRegistered = true;
    }

    public void AssignOnComplete(Action? newOnComplete) => onComplete = newOnComplete;

    /// Starts the next action or ends the step. Further calls do nothing.
    protected void OnContentComplete()
    {
        if (hasCompleted) return;
        hasCompleted = true;
        onComplete?.Invoke();
    }

    /// Removes what the action shows. From here on it can't complete.
    public virtual void Cleanup()
    {
        Log.LogChannel($"Cleanup - {Name}", Log.Channel.NUF);
        onComplete = null;
        hasCompleted = true;
        if (!isEarlyCleanupRegistered) return;
        foreach (var one in earlyCleanupEvents) EventManager.RemoveListener(one, Cleanup);
        isEarlyCleanupRegistered = false;
    }

    /// Runs the actions one after the other. Without an end callback, the step's completion event ends the last one.
    internal static void Chain(List<NUFContent> contents, Action? end)
    {
        for (int i = 0; i < contents.Count - 1; i++) contents[i].AssignOnComplete(contents[i + 1].ActivateContent);
        if (contents.Count == 0)
        {
            end?.Invoke();
            return;
        }
        if (end is not null) contents[^1].AssignOnComplete(end);
        contents[0].ActivateContent();
    }
}
