namespace Hollyrest;

/// Shows a garden as a plain grey model, to judge its shapes alone. What is put there meanwhile joins in.
public class GreyrenderController : Component
{
    readonly MaterialOverride greyOverride = new(Grey());

    public bool IsGreyrender { get; private set; }

    SceneData Scene => Get<SceneData>()!;

    public override void OnCreate() => this.Listen(SceneEvent.OnItemLoaded, () => ToggleGreyrender(IsGreyrender));

    public void ToggleGreyrender(bool isActive)
    {
        IsGreyrender = isActive;
        if (isActive) greyOverride.ApplyTo(Scene.Spawners.SelectMany(RenderersOf).Concat(Scene.Background));
        else greyOverride.Revert();
        GlobalData.RenderManager?.SetDirty();
    }

    static IEnumerable<MeshRenderer> RenderersOf(Spawner spawner) => spawner.SpawnerSubModule switch
    {
        MaterialReplacementSpawner floor => floor.RenderersForMaterialReplacement,
        GroupSpawner group => group.Members.SelectMany(static member => member.Object.AllBelow<MeshRenderer>()),
        _ => spawner.Object.AllBelow<MeshRenderer>(),
    };

    static Material Grey()
    {
        var grey = new Material("Greyrender") { Color = Color.Parse("#B9B9B5") };
        grey.Set("_Matte", 1f);
        return grey;
    }
}
