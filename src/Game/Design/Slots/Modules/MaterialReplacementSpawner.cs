namespace Hollyrest;

/// Covers floors, walls or water with the item's materials. Its other parts stand in the slot.
public class MaterialReplacementSpawner : SpawnerSubModule
{
    List<Material[]> originalMaterials = [];

    /// Renderers that get the item's materials. They can be anywhere in the garden.
    public List<MeshRenderer> RenderersForMaterialReplacement { get; set; } = [];

    public override void OnCreate()
    {
        originalMaterials = RenderersForMaterialReplacement.ConvertAll(static renderer => renderer.SharedMaterials);
        RenderersForMaterialReplacement.ForEach(PutCollider);
    }

    /// Adds a collider, so that a press on the covered surface selects this slot.
    void PutCollider(MeshRenderer renderer)
    {
        var collider = new SceneObject("MaterialReplacementCollider", renderer.Object);
        collider.Add<MeshCollider>().Mesh = renderer.Mesh;
        collider.SetParent(Object, keepWorldPlace: true);
    }

    public override void SpawnLoadedObjectInstance(SceneObject template)
    {
        DestroyLoadedObjectInstance();
        var item = SpawnerParent.Instance = CreateUtils.AddChild(Object, template);
        if (item.Below<MaterialReplacementHolder>() is { } holder)
            RenderersForMaterialReplacement.ForEach(renderer => renderer.SharedMaterials = holder.ReplacementMaterials);
        Run(PlaySpawnAnimation(item));
        EventManager.Invoke(DesignEvent.OnUpdateReflections);
    }

    public override void DestroyLoadedObjectInstance()
    {
        SpawnerParent.Instance?.Destroy();
        for (int i = 0; i < originalMaterials.Count; i++) RenderersForMaterialReplacement[i].SharedMaterials = originalMaterials[i];
        EventManager.Invoke(DesignEvent.OnUpdateReflections);
    }
}
