namespace Hollyrest;

/// Puts the items of a slot into the garden, and takes them away again. The slot says when.
public abstract partial class SpawnerSubModule : Component
{
    public Spawner SpawnerParent { get => field ??= Get<Spawner>()!; set; } = null!;

    public abstract void SpawnLoadedObjectInstance(SceneObject template);
    public abstract void DestroyLoadedObjectInstance();

    public virtual void ReplaySpawnAnimation()
    {
        if (SpawnerParent.Instance is { } item) Run(PlaySpawnAnimation(item));
    }

    /// Chooses one of the item's variants, if it has any.
    protected static void HandleSpawnedInstanceExtraData(SceneObject copy, bool isPrimaryPoint, int pointIndex) =>
        copy.Get<ItemAdditionalSpawnerData>()?.RandomizeVisibleInstance(isPrimaryPoint, pointIndex);

    /// Destroy takes effect at the end of the frame, so the item is hidden first.
    protected static void Remove(SceneObject? item)
    {
        item?.ActiveSelf = false;
        item?.Destroy();
    }
}
