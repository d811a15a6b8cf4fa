namespace Hollyrest;

/// Slots that change together: the same chair on both sides, the same lamp along the wall.
public class GroupSpawner : SpawnerSubModule
{
    public List<Spawner> LinkedSpawners { get; set; } = [];

    public IEnumerable<Spawner> Members => LinkedSpawners.Where(Existence.Exists);

    public override void OnCreate() => InitLinkedSpawners();

    public void InitLinkedSpawners()
    {
        foreach (var member in Members) member.GroupController = SpawnerParent;
    }

    public override void SpawnLoadedObjectInstance(SceneObject template)
    {
        foreach (var member in Members)
        {
            member.SpawnAnimation = SpawnerParent.SpawnAnimation;
            member.SpawnerSubModule.SpawnLoadedObjectInstance(template);
            member.UpdateSpawner();
        }
        var items = Members.Select(static member => member.Instance).OfType<SceneObject>().ToList();
        (SpawnerParent.Instance, SpawnerParent.AdditionalInstances) = (items.FirstOrDefault(), [.. items.Skip(1)]);
    }

    public override void ReplaySpawnAnimation()
    {
        foreach (var member in Members)
            if (member.Instance is { } first)
                foreach (var item in member.AdditionalInstances.Prepend(first)) Run(PlaySpawnAnimation(item));
    }

    public override void DestroyLoadedObjectInstance()
    {
        foreach (var member in Members) member.SpawnerSubModule.DestroyLoadedObjectInstance();
        EventManager.Invoke(DesignEvent.OnUpdateReflections);
    }
}
