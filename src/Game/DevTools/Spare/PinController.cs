namespace Hollyrest;

/// Holds a pin that somebody puts together: a model, its climate's place, and what its rarity adds.
public class PinController : Component
{
    public SceneObject? ItemParent { get; set; }
    public SceneObject? ClimateParent { get; set; }
    public SceneObject? RarityParent { get; set; }

    public DynamicEnum Climate { get; set; } = new("Climate", [], []);
    public DynamicEnum Rarity { get; set; } = new("Rarity", [], []);

    /// What was spawned elsewhere for it.
    public List<SceneObject> SpawnedItems { get; } = [];

    public void ClearAllSpawnedItems()
    {
        var below = new[] { ItemParent, ClimateParent, RarityParent }.OfType<SceneObject>().SelectMany(static parent => parent.Children.Reverse());
        foreach (var item in Enumerable.Reverse(SpawnedItems).Concat(below).ToList())
            if (item.Exists()) item.DestroyNow();
        SpawnedItems.Clear();
    }
}

/// A choice among files, each by a name for people.
public sealed record DynamicEnum(string Label, string[] Options, string[] Paths, int Selected = 0)
{
    public string? GetPath() => Paths.ElementAtOrDefault(Selected);
}
