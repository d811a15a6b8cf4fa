namespace Hollyrest;

/// Materials of an item that covers floors, walls or water.
public class MaterialReplacementHolder : Component
{
    public Material[] ReplacementMaterials { get; set; } = [];
}
