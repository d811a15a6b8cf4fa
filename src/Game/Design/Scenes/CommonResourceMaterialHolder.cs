namespace Hollyrest;

/// Marks a shared resource that consists of a material only.
public class CommonResourceMaterialHolder : Component
{
    public Material? Material { get; set; }
}
