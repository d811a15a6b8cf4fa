namespace Tollmere.Scene.SpawnerAlignment;

/// Where the bounding box of an item comes from.
public enum SpawnerBoundLogic
{
    InstanceColliders,
    /// The slot's own box. InstanceRaycasts uses it, too.
    SpawnerBound,
    Renderer,
    Mesh_Experimental,
    BoxSphereColliders_Experimental,
    InstanceRaycasts,
}
