namespace Hollyrest;

/// Service locator for the game's managers: one component of each type, on one persistent object.
public class Engine : Component
{
    readonly Dictionary<Type, Component> components = [];
    readonly List<Component> componentsList = [];
    readonly HashSet<Type> missed = [];

    /// The live registry, or null before the game has one.
    public static Engine? Instance { get; private set; }

    /// True from the end of the boot until the next restart.
    public static bool IsRunning { get; set; }

    /// True while a restart takes the managers down.
    public static bool IsStopping { get; set; }

    public static bool IsLoaded => Instance.Exists();

    public static int FrameRate { get => Loop.TargetFrameRate; set => Loop.TargetFrameRate = value; }

    /// By the exact type they were added as, and in the order they were added. A restart empties both.
    public Dictionary<Type, Component> Components => components;
    public List<Component> ComponentsList => componentsList;

    public override void OnCreate()
    {
        Instance = this;
        Object.Persistent = true;
        Loop.Quitting += OnQuitting;
        Init();
    }

    public override void OnDestroy()
    {
        Loop.Quitting -= OnQuitting;
        if (Instance == this) Instance = null;
    }

    static void Init()
    {
        FrameRate = 30;
        Tollmere.Log.Init();
    }

    static void OnQuitting()
    {
        IsRunning = false;
        EventManager.Clear();
    }

    /// Creates and registers a manager. If there is one of this type already, logs an error and returns the existing one.
    public static new T Add<T>() where T : Component, new()
    {
        var engine = Instance ?? throw new InvalidOperationException("There is no Engine yet.");
        if (engine.components.TryGetValue(typeof(T), out var known))
        {
            Output.Error($"attempt to add a singleton twice of type {typeof(T).Name}");
            return (T)known;
        }
        // Registered before it is attached: code in the manager's OnCreate may call Get for it.
        var added = new T();
        engine.components[typeof(T)] = added;
        engine.componentsList.Add(added);
        engine.Object.Add(added);
        return added;
    }

    /// The manager registered as exactly this type, or null.
    public static new T? Get<T>() where T : Component
    {
        if (Instance is not { } engine) return null;
        if (engine.components.TryGetValue(typeof(T), out var component)) return component as T;
        if (IsRunning && BuildSettings.IsDebugBuild && engine.missed.Add(typeof(T)))
            Output.Warn($"Somebody asks for a {typeof(T).Name}, which the boot doesn't add.");
        return null;
    }

    public static bool Has<T>() where T : Component => Instance?.components.ContainsKey(typeof(T)) == true;

    /// Destroys all managers before a restart, in reverse order of creation.
    public static void Clear()
    {
        if (Instance is not { } engine) return;
        (IsRunning, IsStopping) = (false, true);
        for (int i = engine.componentsList.Count - 1; i >= 0; i--) engine.componentsList[i].Destroy();
        engine.componentsList.Clear();
        engine.components.Clear();
        EventManager.Clear();
    }

    public static SceneObject? Create(string path) => CreateUtils.Create(null, path);
}
