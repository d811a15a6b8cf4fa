namespace Hollyrest;

/// The item is what floors, walls or the water are made of; what it brings besides stands in the slot.
public class MaterialReplacementSpawner : SpawnerSubModule
{
    List<Material[]> originalMaterials = [];

    /// What is covered with it, wherever it is in the garden.
    public List<MeshRenderer> RenderersForMaterialReplacement { get; set; } = [];

    public override void OnCreate()
    {
        originalMaterials = RenderersForMaterialReplacement.ConvertAll(static renderer => renderer.SharedMaterials);
        RenderersForMaterialReplacement.ForEach(PutCollider);
    }

    /// A press on the floor means its slot.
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
