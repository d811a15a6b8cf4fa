namespace Hollyrest;

public enum ExternalResourceType
{
    Instance,
    Material,
}

/// Where a garden has something that several gardens share: the thing itself, or only what it is made of.
public class ExternalResourceHolder : Component
{
    public ExternalResourceType ExternalResourceType { get; set; }
    public string CommonResourceName { get; set; } = "";

    /// What is covered with a shared material.
    public MeshRenderer? TargetMaterialMeshRenderer { get; set; }

    public void Replace(SceneObject? resource)
    {
        if (resource is null) Log.LogError($"Unable to find common resource {CommonResourceName}");
        else if (ExternalResourceType == ExternalResourceType.Instance) CreateUtils.AddChild(Object, resource);
        else if (resource.Get<CommonResourceMaterialHolder>()?.Material is { } material) TargetMaterialMeshRenderer?.SharedMaterials = [material];
    }
}
