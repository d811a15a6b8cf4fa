namespace Aldervane.Torvane;

/// Finds the object that a test command is meant for, if a player could see and tap it at the moment.
public class TargetFinder
{
    public virtual SceneObject? Find(TorvaneCommand command)
    {
        if (Name(command) is not { } name) return command.TargetHierarchyPath?.Find() is { } found && UiLocator.IsOnTop(found) ? found : null;
        if (command.TargetIndex == 0) return UiLocator.Find(name);
        var list = UiLocator.Find(name) is { } first ? TorvaneCollection.FindCollectionParent(first)?.Object : null;
        return (list is null ? null : CollectionTargeting.GetIndexedCollectionItem(list, command.TargetIndex)) ?? UiLocator.Find(name, command.TargetIndex);
    }

    static string? Name(TorvaneCommand command) =>
        command.TargetAutomationId is { Length: > 0 } id ? id
        : command.TargetNamedTag is { Length: > 0 } tag ? tag
        : command.TargetHierarchyPath is { Depth: > 0 } ? null
        : command.TargetPath is { Length: > 0 } path ? path
        : command.TargetText is { Length: > 0 } text ? text : null;
}
