namespace Hollyrest;

/// Object pool for copies of templates. Idle copies are parked under an inactive parent, so that they are disabled whatever their own active flag is.
public sealed class Pool(SceneObject parkingPlace)
{
    /// Seconds after which an idle copy may be destroyed.
    public double MaxIdleSeconds { get; init; } = 10 * 60;

    /// The idle copies of each template, with the time since when they are idle. Used as a stack: the first copy has been idle longest.
    readonly Dictionary<SceneObject, List<(SceneObject Copy, double Since)>> pools = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<SceneObject, List<(SceneObject Copy, double Since)>> instances = new(ReferenceEqualityComparer.Instance);
    SceneObject? idleParent;

    /// The pool that the whole canvas shares.
    public static Pool? Global { get; private set; }

    public static Pool CreateGlobal(SceneObject parkingPlace)
    {
        Global?.Clear();
        return Global = new(parkingPlace);
    }

    public static void DestroyGlobal()
    {
        Global?.Clear();
        Global = null;
    }

    /// The object under which idle copies are parked.
    public SceneObject Transform { get; set; } = parkingPlace;

    SceneObject IdleParent => idleParent.Exists() && idleParent.Parent == Transform ? idleParent : idleParent = new("Idle", Transform) { ActiveSelf = false };

    public int InstancesCount => instances.Count;

    public SceneObject Spawn(SceneObject template, SceneObject? parent)
    {
        if (!pools.TryGetValue(template, out var idle)) pools[template] = idle = [];
        // A parked copy may have been destroyed together with its parent.
        idle.RemoveAll(static one => !one.Copy.Exists());
        var instance = idle.PopLast().Copy;
        if (instance is null)
        {
            instance = template.Copy(parent);
            instance.Name = template.Name;
        }
        else
        {
            Place(instance, template);
            instance.SetParent(parent);
        }
        instances[instance] = idle;
        return instance;
    }

    /// Creates the first copy of a template ahead of time. Returns the next idle copy, or null if all are in use.
    public SceneObject? Prepare(SceneObject template)
    {
        if (pools.TryGetValue(template, out var idle)) return idle.FindLast(static one => one.Copy.Exists()).Copy;
        var instance = template.Copy(IdleParent);
        instance.Name = template.Name;
        pools[template] = [(instance, Loop.UnscaledNow)];
        return instance;
    }

    public void Remove(SceneObject? instance)
    {
        if (instance is null || !instances.Remove(instance, out var idle))
        {
            Output.Error($"ERROR: Attempt to pool non-pool object {instance}");
            return;
        }
        idle.Add((instance, Loop.UnscaledNow));
        instance.SetParent(IdleParent);
        EvictOneIdleCopy();
    }

    /// Clears the views, returns them to the pool and empties the list.
    public void RemoveAll<T>(List<T> views) where T : Layout
    {
        foreach (var view in views)
        {
            view.Clear();
            Remove(view.Object);
        }
        views.Clear();
    }

    /// Evicts one copy that has been idle for too long, which limits memory. Destroying several at once could delay the frame.
    void EvictOneIdleCopy()
    {
        foreach (var idle in pools.Values)
        {
            if (idle.Count == 0 || Loop.UnscaledNow < idle[0].Since + MaxIdleSeconds) continue;
            idle[0].Copy.Destroy();
            idle.RemoveAt(0);
            return;
        }
    }

    /// Destroys all copies and their parking place. The pool isn't used again.
    public void Clear()
    {
        foreach (var (idle, _) in pools.Values.SelectMany(static list => list)) idle.Destroy();
        foreach (var live in instances.Keys) live.Destroy();
        Transform.OrNull()?.Destroy();
    }

    public void Destroy(SceneObject instance)
    {
        instances.Remove(instance);
        instance.Destroy();
    }

    /// Resets the position, rotation and scale of a reused copy to those of the template.
    static void Place(SceneObject instance, SceneObject template)
    {
        (instance.LocalRotation, instance.LocalScale) = (template.LocalRotation, template.LocalScale);
        if (instance.Rectangle is { } rectangle) rectangle.AnchoredPosition = template.Rectangle!.AnchoredPosition;
        else instance.LocalPosition = template.LocalPosition;
    }
}

public static class PoolExtensions
{
    static Pool Global => Pool.Global ?? throw new InvalidOperationException("There is no global pool before the canvas.");

    public static SceneObject AddChild(this Rectangle parent, SceneObject template) => Global.Spawn(template, parent.Object);
    public static T AddChild<T>(this Rectangle parent, T template) where T : Component => parent.AddChild(template.Object).Get<T>()!;
    public static SceneObject Spawn(this SceneObject template, SceneObject? parent) => Global.Spawn(template, parent);
    public static void Remove(this SceneObject instance) => Global.Remove(instance);
}
