namespace Hollyrest;

/// Name by which scripted tests find the object.
public class NamedTargetTag : Component
{
    public string TargetName { get; set; } = "";

    /// Sets the name of a view. Pooled views get an empty name while they aren't in use.
    public static void Set(IHasSceneObject on, string name) => on.Object.GetOrAdd<NamedTargetTag>().TargetName = name;
}
