namespace Hollyrest;

public enum ExternalResourceType
{
    Instance,
    Material,
}

/// Placeholder in a garden's scene for a resource that several gardens share: an object, or only a material.
public class ExternalResourceHolder : Component
{
    public ExternalResourceType ExternalResourceType { get; set; }
    public string CommonResourceName { get; set; } = "";

    public MeshRenderer? TargetMaterialMeshRenderer { get; set; }

    public void Replace(SceneObject? resource)
    {
        if (resource is null) Log.LogError($"Unable to find common resource {CommonResourceName}");
        else if (ExternalResourceType == ExternalResourceType.Instance) CreateUtils.AddChild(Object, resource);
        else if (resource.Get<CommonResourceMaterialHolder>()?.Material is { } material) TargetMaterialMeshRenderer?.SharedMaterials = [material];
    }
}
