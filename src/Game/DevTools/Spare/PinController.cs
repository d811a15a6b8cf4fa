namespace Hollyrest;

/// Preview of a pin that is being designed, composed of a model, its climate and its rarity.
public class PinController : Component
{
    public SceneObject? ItemParent { get; set; }
    public SceneObject? ClimateParent { get; set; }
    public SceneObject? RarityParent { get; set; }

    public DynamicEnum Climate { get; set; } = new("Climate", [], []);
    public DynamicEnum Rarity { get; set; } = new("Rarity", [], []);

    /// Objects of the preview that have other parents.
    public List<SceneObject> SpawnedItems { get; } = [];

    public void ClearAllSpawnedItems()
    {
        var below = new[] { ItemParent, ClimateParent, RarityParent }.OfType<SceneObject>().SelectMany(static parent => parent.Children.Reverse());
        foreach (var item in Enumerable.Reverse(SpawnedItems).Concat(below).ToList())
            if (item.Exists()) item.DestroyNow();
        SpawnedItems.Clear();
    }
}

/// Choice among files, each with a readable name.
public sealed record DynamicEnum(string Label, string[] Options, string[] Paths, int Selected = 0)
{
    public string? GetPath() => Paths.ElementAtOrDefault(Selected);
}
