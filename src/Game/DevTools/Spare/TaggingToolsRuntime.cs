namespace Aldervane.Torvane;

/// Gives objects the names by which the agent finds them. Each has one.
public static class TaggingToolsRuntime
{
    public static bool HasAutomationTag(SceneObject? sceneObject) => Has<AutomationTag>(sceneObject, "An Automation Tag");
    public static bool HasNamedTargetTag(SceneObject? sceneObject) => Has<NamedTargetTag>(sceneObject, "A Named Target Tag");

    static bool Has<T>(SceneObject? sceneObject, string tag) where T : Component =>
        (sceneObject ?? throw new ArgumentNullException(nameof(sceneObject), $"{tag} can't be added to a null object")).Get<T>() is not null;

    public static bool HasAnyKindOfTag(SceneObject? sceneObject)
    {
        string? kind = HasAutomationTag(sceneObject) ? "Automation Tag" : HasNamedTargetTag(sceneObject) ? "Named Target Tag" : null;
        if (kind is not null) Output.Warn($"The object already has an {kind}: {sceneObject!.Name}");
        return kind is not null;
    }

    public static void AddAutomationTag(SceneObject? sceneObject)
    {
        if (HasAnyKindOfTag(sceneObject)) return;
        Output.Info($"An Automation Tag has been added to object: {sceneObject!.Name}");
        sceneObject.Add<AutomationTag>();
    }

    public static void AddNamedTargetTag(SceneObject? sceneObject, string? targetName)
    {
        if (HasAnyKindOfTag(sceneObject)) return;
        var tag = sceneObject!.Add<NamedTargetTag>();
        Output.Info($"A Named Target Tag has beed added to object: {sceneObject.Name}");
        if (string.IsNullOrEmpty(targetName)) Output.Warn($"No Target Name set in object: {sceneObject.Name}");
        else tag.TargetName = targetName;
    }
}
