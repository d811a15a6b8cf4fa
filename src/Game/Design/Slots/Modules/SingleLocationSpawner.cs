namespace Hollyrest;

/// Places one item at the position of the slot.
public class SingleLocationSpawner : SpawnerSubModule
{
    public override void SpawnLoadedObjectInstance(SceneObject template)
    {
        DestroyLoadedObjectInstance();
        var item = SpawnerParent.Instance = CreateUtils.AddChild(Object, template);
        HandleSpawnedInstanceExtraData(item, isPrimaryPoint: true, Object.SiblingIndex);
        Run(PlaySpawnAnimation(item));
    }

    public override void DestroyLoadedObjectInstance()
    {
        Remove(SpawnerParent.Instance);
        EventManager.Invoke(DesignEvent.OnUpdateReflections);
    }
}
