namespace Hollyrest;

/// The name by which an automatic player finds the object.
public class NamedTargetTag : Component
{
    public string TargetName { get; set; } = "";
}
