namespace Hollyrest;

/// Something that a step does: it shows, waits or switches, and says when it has finished.
public abstract class NUFContent : NUFCleanable
{
    List<NUFEvent> earlyCleanupEvents = [];
    Action? onComplete;
    bool hasCompleted, isEarlyCleanupRegistered;

    public string Name { get; private set; } = "";

    /// Where the player was when its step began. Whoever is quick is elsewhere by the time that it shows something.
    public string? Screen { get; set; }

    /// The screen that the player is on. Nothing is taught on the profile of somebody else.
    public static string? Here =>
        CanvasManager.Instance?.TopScreen is { } top && top.Get<ProfileScreen>() is not { IsViewingMyself: false } ? top.Name : null;

    /// As the flow's file has it.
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

    /// Whoever overrides it begins with this.
    public virtual void ActivateContent()
    {
        Log.LogChannel($"Activate - {Name}", Log.Channel.NUF);
        hasCompleted = false;
        if (isEarlyCleanupRegistered) return;
        foreach (var one in earlyCleanupEvents) EventManager.AddListener(one, Cleanup);
        isEarlyCleanupRegistered = true;
    }

    public void AssignOnComplete(Action? newOnComplete) => onComplete = newOnComplete;

    /// Begins the next action, or ends the step. Once.
    protected void OnContentComplete()
    {
        if (hasCompleted) return;
        hasCompleted = true;
        onComplete?.Invoke();
    }

    /// From here on it can't complete any more.
    public virtual void Cleanup()
    {
        Log.LogChannel($"Cleanup - {Name}", Log.Channel.NUF);
        onComplete = null;
        hasCompleted = true;
        if (!isEarlyCleanupRegistered) return;
        foreach (var one in earlyCleanupEvents) EventManager.RemoveListener(one, Cleanup);
        isEarlyCleanupRegistered = false;
    }

    /// One after the other. Without an end, somebody else ends the last one.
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
