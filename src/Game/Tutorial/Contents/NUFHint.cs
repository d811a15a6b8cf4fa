namespace Hollyrest;

/// Shows a hint in the design screen until the step ends.
public sealed class NUFHint : NUFDelayableContent
{
    public const string Mark = "<NUFHint>", EndMark = "<NUFHint_Cleanup>";

    string text = "";
    bool hasCleanedupHint;

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        text = contentData.GetString("text");
    }

    protected override void OnDelayComplete()
    {
        EventManager.Invoke(DesignEvent.OnShowHint, Mark + text);
        hasCleanedupHint = false;
        OnContentComplete();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        if (!hasCleanedupHint) EventManager.Invoke(DesignEvent.OnShowHint, EndMark + text);
        hasCleanedupHint = true;
    }
}
