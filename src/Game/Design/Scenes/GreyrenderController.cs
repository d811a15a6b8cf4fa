namespace Hollyrest;

/// Shows a garden as a plain grey model, to judge its shapes alone. What is put there meanwhile joins in.
public class GreyrenderController : Component
{
    static readonly Material grey = new("Greyrender") { Color = Color.Parse("#B9B9B5") };

    /// What each part of the garden looked like before.
    readonly Dictionary<MeshRenderer, Material[]> own = [];

    public bool IsGreyrender { get; private set; }

    SceneData Scene => Get<SceneData>()!;

    public override void OnCreate() => this.Listen(SceneEvent.OnItemLoaded, () => ToggleGreyrender(IsGreyrender));

    public void ToggleGreyrender(bool isActive)
    {
        IsGreyrender = isActive;
        if (isActive) Cover();
        else Uncover();
        GlobalData.RenderManager?.SetDirty();
    }

    /// A part that isn't grey is new, or looks different by now.
    void Cover()
    {
        foreach (var renderer in Scene.Spawners.SelectMany(RenderersOf).Concat(Object.AllBelow<MeshRenderer>().Where(IsMatte)).ToArray())
        {
            if (renderer.SharedMaterial == grey) continue;
            own[renderer] = renderer.SharedMaterials;
            renderer.SharedMaterials = [grey];
        }
    }

    void Uncover()
    {
        foreach (var (renderer, materials) in own)
            if (renderer.Exists() && renderer.SharedMaterial == grey) renderer.SharedMaterials = materials;
        own.Clear();
    }

    static IEnumerable<MeshRenderer> RenderersOf(Spawner spawner) => spawner.SpawnerSubModule switch
    {
        MaterialReplacementSpawner floor => floor.RenderersForMaterialReplacement,
        GroupSpawner group => group.Members.SelectMany(static member => member.Object.AllBelow<MeshRenderer>()),
        _ => spawner.Object.AllBelow<MeshRenderer>(),
    };

    /// The ground that only catches shadows, and what stands in the distance.
    static bool IsMatte(MeshRenderer renderer) => renderer.SharedMaterials.Any(static material => material.OnlyCatchesShadows || material.Name.Contains("bg", StringComparison.OrdinalIgnoreCase));
}
