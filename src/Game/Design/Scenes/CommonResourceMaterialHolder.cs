namespace Hollyrest;

/// On something shared that is only a material.
public class CommonResourceMaterialHolder : Component
{
    public Material? Material { get; set; }
}
