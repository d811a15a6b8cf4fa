namespace Hollyrest;

/// Puts the items of a slot into the garden, and takes them away again. The slot says when.
public abstract partial class SpawnerSubModule : Component
{
    public Spawner SpawnerParent { get => field ??= Get<Spawner>()!; set; } = null!;

    public abstract void SpawnLoadedObjectInstance(SceneObject template);
    public abstract void DestroyLoadedObjectInstance();

    /// Lets the item grow once more.
    public virtual void ReplaySpawnAnimation()
    {
        if (SpawnerParent.Instance is { } item) Run(PlaySpawnAnimation(item));
    }

    /// Where many stand side by side, each may look a little different.
    protected static void HandleSpawnedInstanceExtraData(SceneObject copy, bool isPrimaryPoint, int pointIndex) =>
        copy.Get<ItemAdditionalSpawnerData>()?.RandomizeVisibleInstance(isPrimaryPoint, pointIndex);

    /// Out of sight at once.
    protected static void Remove(SceneObject? item)
    {
        item?.ActiveSelf = false;
        item?.Destroy();
    }
}
