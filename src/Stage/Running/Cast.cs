namespace Stage;

/// Everybody who is on stage: what frames call, what cameras see, what rays hit.
sealed class Cast
{
    static readonly Cast usual = new();
    [ThreadStatic] static Cast? apart;

    public static Cast Current => apart ?? usual;

    public List<SceneObject> Roots { get; } = [];
    public List<SceneObject> Dying { get; } = [];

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

    /// Does something with an empty stage of its own. Frames that pass meanwhile on another thread never meet what is put up there.
    public static T PlayApart<T>(Func<T> action)
    {
        var before = apart;
        apart = new();
        try { return action(); }
        finally { apart = before; }
    }
}
