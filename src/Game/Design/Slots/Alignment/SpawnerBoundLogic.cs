namespace Tollmere.Scene.SpawnerAlignment;

/// Which box stands for an item.
public enum SpawnerBoundLogic
{
    InstanceColliders,
    /// That of its slot, as the next but two.
    SpawnerBound,
    Renderer,
    Mesh_Experimental,
    BoxSphereColliders_Experimental,
    InstanceRaycasts,
}
