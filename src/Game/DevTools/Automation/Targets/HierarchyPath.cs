namespace Aldervane.Torvane;

/// Path to an object in the scene tree, from the object itself up to its root.
public sealed class HierarchyPath
{
    /// Names for SceneName. Persistent objects, which survive a change of scenes, count as a scene of their own.
    const string Lasting = "lasting", Passing = "passing";

    public HierarchyPath() { }

    public HierarchyPath(SceneObject sceneObject)
    {
        for (var item = sceneObject; item is not null; item = item.Parent)
        {
            Nodes.Add(new(item.Name, item.Parent?.Children.TakeWhile(other => other != item).Count(other => other.Name == item.Name) ?? 0));
            SceneName = SceneOf(item);
        }
    }

    public string? SceneName { get; set; }
    public List<HierarchyPathNode> Nodes { get; } = [];
    public int Depth => Nodes.Count;

    static string SceneOf(SceneObject root) => root.Persistent ? Lasting : Passing;

    public SceneObject? Find()
    {
        if (Depth == 0) return null;
        if (SceneName is not (Lasting or Passing))
        {
            Output.Info($"TORVANE: Sought object requires scene [{SceneName}] that isn't loaded");
            return null;
        }
        var found = Scene.Roots.FirstOrDefault(root => root.Name == Nodes[^1].Name && SceneOf(root) == SceneName);
        for (int i = Depth - 2; i >= 0 && found is not null; i--) found = FindChild(found, Nodes[i]);
        return found;
    }

    public static SceneObject? FindChild(SceneObject parent, HierarchyPathNode node) =>
        parent.Children.Where(child => child.Name == node.Name).ElementAtOrDefault(node.NameSiblingIndex);

    public bool IsSameTarget(HierarchyPath? other) => other is not null && ToString() == other.ToString();

    public override string ToString() => string.Join('/', Enumerable.Reverse(Nodes));
}

/// One object on the path, with its index among the siblings of the same name, from 0 on.
public sealed record HierarchyPathNode(string Name, int NameSiblingIndex)
{
    public override string ToString() => $"{Name}:{NameSiblingIndex}";
}
