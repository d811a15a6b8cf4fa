namespace Hollyrest.Backend.Content;

/// Materials of an item. Living plants have none.
[Flags]
public enum ItemMaterial : long
{
    Wood = 1,
    Stone = 2,
    Metal = 4,
    Ceramic = 8,
    Wicker = 16,
    Fabric = 32,
    Paper = 64,
    Glass = 128,
    Plaster = 256,
}
