namespace Hollyrest;

/// A material that parts of a garden wear for a while over their own.
sealed class Coat(Material material)
{
    readonly Dictionary<MeshRenderer, Material[]> own = [];

    /// A part that doesn't wear it is new, or looks different by now.
    public void PutOn(IEnumerable<MeshRenderer> parts)
    {
        foreach (var part in parts.ToArray())
        {
            if (part.SharedMaterial == material) continue;
            own[part] = part.SharedMaterials;
            part.SharedMaterials = [material];
        }
    }

    public void TakeOff()
    {
        foreach (var (part, materials) in own)
            if (part.Exists() && part.SharedMaterial == material) part.SharedMaterials = materials;
        own.Clear();
    }
}
