using System.Numerics;

namespace Hollyrest;

/// How small and how large the things of each category may be. The values stand in ItemMeasurements.xml.
public sealed class ItemMeasurements
{
    public List<CategoryMeasurements> Categories { get; set; } = [];
}

/// In inches, across and up.
public sealed class CategoryMeasurements
{
    public int Id { get; set; }

    /// Name for people who edit the file; the game doesn't read it.
    public string Name { get; set; } = "";
    public Vector2 Min { get; set; }
    public Vector2 Max { get; set; }
}
