namespace Hollyrest;

/// Base of actions that run at once. Exceptions are logged and don't stop the flow.
public abstract class NUFAction(Action<Dictionary<string, object?>>? perform = null) : NUFContent
{
    public override void ActivateContent()
    {
        base.ActivateContent();
        try { perform?.Invoke(ContentData); }
        catch (Exception exception) { Log.LogException(exception); }
        OnContentComplete();
    }
}

public abstract class NUFDelayedAction(Action<Dictionary<string, object?>> perform) : NUFDelayableContent
{
    protected override void OnDelayComplete()
    {
        perform(ContentData);
        base.OnDelayComplete();
    }
}

/// Base of actions on a UI target, which run once the target exists. The flow's file names the target, unless the class always uses the same one.
public abstract class NUFTargetAction<T>(Action<T, Dictionary<string, object?>> perform, string? target = null) : NUFTargetedContent where T : class
{
    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        Target = target ?? Target;
    }

    protected override void OnDelayComplete()
    {
        if (TargetUtils.Find<T>(Target) is { } found) perform(found, ContentData);
        base.OnDelayComplete();
    }
}
