namespace Hollyrest;

/// A sequence of actions within a step that runs only if its conditions hold.
public sealed class NUFConditionalContent : NUFContent
{
    List<NUFCondition> conditions = [];
    List<NUFContent> contents = [];

    public override void LoadData(Dictionary<string, object?> contentData)
    {
        base.LoadData(contentData);
        conditions = contentData.ParseList("conditions", NUFParse.ParseCondition);
        contents = contentData.ParseList("contents", NUFParse.ParseContent);
    }

    public override void ActivateContent()
    {
        base.ActivateContent();
        if (NUFCondition.AreAllMet(conditions)) Chain(contents, OnContentComplete);
        else OnContentComplete();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        foreach (var content in contents) content.Cleanup();
    }
}
