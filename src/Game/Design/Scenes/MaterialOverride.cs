namespace Hollyrest;

/// Temporarily replaces the materials of renderers with a single one.
sealed class MaterialOverride(Material material)
{
    readonly Dictionary<MeshRenderer, Material[]> own = [];

    /// Applies the material. Repeated calls cover renderers that are new, or that have got another material since.
    public void ApplyTo(IEnumerable<MeshRenderer> parts)
    {
        foreach (var part in parts.ToArray())
        {
            if (part.SharedMaterial == material) continue;
            own[part] = part.SharedMaterials;
            part.SharedMaterials = [material];
        }
    }

    public void Revert()
    {
        foreach (var (part, materials) in own)
            if (part.Exists() && part.SharedMaterial == material) part.SharedMaterials = materials;
        own.Clear();
    }
}
