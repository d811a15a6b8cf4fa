using System.Collections;

namespace Hollyrest;

/// One item on each point of an area: a border, a meadow, a row of pots.
public class AreaScatterSpawner : SpawnerSubModule
{
    /// Points for the copies. An item can have other variants for the secondary ones.
    public List<SceneObject> AreaPoints { get; set; } = [];
    public List<SceneObject> SecondaryAreaPoints { get; set; } = [];

    public override void SpawnLoadedObjectInstance(SceneObject template)
    {
        DestroyLoadedObjectInstance();
        var copies = Copy(template, AreaPoints, isPrimary: true).Concat(Copy(template, SecondaryAreaPoints, isPrimary: false)).ToList();
        if (copies.Count == 0)
        {
            copies.Add(CreateUtils.AddChild(Object, template));
            HandleSpawnedInstanceExtraData(copies[0], isPrimaryPoint: true, Object.SiblingIndex);
        }
        (SpawnerParent.Instance, SpawnerParent.AdditionalInstances) = (copies[0], copies[1..]);
        foreach (var copy in copies) Run(PlaySpawnAnimation(copy));
    }

    static IEnumerable<SceneObject> Copy(SceneObject template, List<SceneObject> points, bool isPrimary)
    {
        for (int i = 0; i < points.Count; i++)
        {
            if (!points[i].Exists()) continue;
            var copy = CreateUtils.AddChild(points[i], template);
            HandleSpawnedInstanceExtraData(copy, isPrimary, i);
            yield return copy;
        }
    }

    public override void ReplaySpawnAnimation()
    {
        if (SpawnerParent.Instance is not { } first) return;
        foreach (var copy in SpawnerParent.AdditionalInstances.Prepend(first)) Run(PlaySpawnAnimation(copy));
    }

    public override void DestroyLoadedObjectInstance()
    {
        Remove(SpawnerParent.Instance);
        SpawnerParent.AdditionalInstances.ForEach(Remove);
        SpawnerParent.AdditionalInstances = [];
        Run(RaiseEventsNextFrame());
    }

    IEnumerator RaiseEventsNextFrame()
    {
        yield return null;
        EventManager.Invoke(DesignEvent.OnUpdateReflections);
        EventManager.Invoke(SceneEvent.OnItemLoaded, SpawnerParent);
    }

    // ---- level design ----

    /// Uses the child objects as points. Those with "Secondary" in their names become secondary points.
    public void CheckChildrenPoints()
    {
        if (Object.Children.Count == AreaPoints.Count + SecondaryAreaPoints.Count) return;
        var points = Object.Children.ToLookup(static child => child.Name.Contains("Secondary"));
        (AreaPoints, SecondaryAreaPoints) = ([.. points[false]], [.. points[true]]);
    }

    public void CleanEmptyAreaPoints()
    {
        AreaPoints = AreaPoints.FindAll(Existence.Exists);
        SecondaryAreaPoints = SecondaryAreaPoints.FindAll(Existence.Exists);
    }
}
