namespace Hollyrest;

/// The name by which an automatic player finds the object.
public class NamedTargetTag : Component
{
    public string TargetName { get; set; } = "";

    /// Views that are put away have no name.
    public static void Set(IPlaced on, string name) => on.Object.GetOrAdd<NamedTargetTag>().TargetName = name;
}
