namespace Stage;

/// Registry of the live scene: root objects, components that the frame loop calls, routines, tweens, cameras, renderers, lights and colliders.
sealed class Cast
{
    static readonly Cast shared = new();
    [ThreadStatic] static Cast? apart;

    public static Cast Current => apart ?? shared;

    public List<SceneObject> Roots { get; } = [];
    public List<SceneObject> DestroyQueue { get; } = [];

    public List<Component> Unstarted { get; } = [];
    public Roster<Loop.Update> Updated { get; } = new();
    public Roster<Loop.LateUpdate> UpdatedLate { get; } = new();
    public List<Routine> Routines { get; } = [];
    public List<Tween> Tweens { get; } = [];

    public List<Camera> Cameras { get; } = [];
    public List<MeshRenderer> Renderers { get; } = [];
    public List<Surroundings> Surroundings { get; } = [];
    public List<Sun> Suns { get; } = [];
    public List<Lamp> Lamps { get; } = [];
    public List<Collider> Colliders { get; } = [];

    /// Runs the action with an empty scene of its own. Frames that another thread runs meanwhile don't see the objects in it.
    public static T RunIsolated<T>(Func<T> action)
    {
        var before = apart;
        apart = new();
        try { return action(); }
        finally { apart = before; }
    }
}
