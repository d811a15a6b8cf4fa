namespace Hollyrest;

/// On an item that is a material: what it covers floors, walls or the water with.
public class MaterialReplacementHolder : Component
{
    public Material[] ReplacementMaterials { get; set; } = [];
}
