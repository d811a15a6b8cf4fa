namespace Hollyrest;

/// Does something at once, with what its file says. What goes wrong with it doesn't stop the lesson.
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

/// Does it after a while.
public abstract class NUFDelayedAction(Action<Dictionary<string, object?>> perform) : NUFDelayableContent
{
    protected override void OnDelayComplete()
    {
        perform(ContentData);
        base.OnDelayComplete();
    }
}

/// Does it with something on the screen, once that is there. Its file names it, unless it is always the same.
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
