namespace Hollyrest;

/// Variants of an item that stands many times side by side, so that neighbours look different.
public class ItemAdditionalSpawnerData : Component
{
    const float Step = 1.85f;

    public List<SceneObject> PrimaryInstances { get; set; } = [];
    public List<SceneObject> SecondaryInstances { get; set; } = [];

    /// The same point always gets the same look.
    public void RandomizeVisibleInstance(bool isPrimary, int pointIndex)
    {
        int count = (isPrimary ? PrimaryInstances : SecondaryInstances).Count;
        int chosen = count == 0 ? 0 : (int)MathF.Round(Step * pointIndex + Step * count) % count;
        for (int i = 0; i < PrimaryInstances.Count; i++) PrimaryInstances[i].ActiveSelf = isPrimary && i == chosen;
        for (int i = 0; i < SecondaryInstances.Count; i++) SecondaryInstances[i].ActiveSelf = !isPrimary && i == chosen;
    }
}
