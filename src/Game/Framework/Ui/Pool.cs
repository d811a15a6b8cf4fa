namespace Hollyrest;

/// Keeps copies of templates for the next time. Idle ones sleep, whatever their own switch says: below something that is switched off.
public sealed class Pool(SceneObject parkingPlace)
{
    /// For how many seconds a copy waits for someone who needs it.
    public double Patience { get; init; } = 10 * 60;

    /// The idle copies of each template, with the moment since which they are. The last one is needed next, so the first has waited longest.
    readonly Dictionary<SceneObject, List<(SceneObject Copy, double Since)>> pools = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<SceneObject, List<(SceneObject Copy, double Since)>> instances = new(ReferenceEqualityComparer.Instance);
    SceneObject? bed;

    /// The one that serves the whole canvas.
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

    /// Idle copies stay under it.
    public SceneObject Transform { get; set; } = parkingPlace;

    SceneObject Bed => bed.Exists() && bed.Parent == Transform ? bed : bed = new("Idle", Transform) { ActiveSelf = false };

    public int InstancesCount => instances.Count;

    public SceneObject Spawn(SceneObject template, SceneObject? parent)
    {
        if (!pools.TryGetValue(template, out var idle)) pools[template] = idle = [];
        // Someone may have destroyed a parked copy together with what it was parked under.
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

    /// Makes the first copy ahead, so that whoever needs it won't wait. Gives the one that is next, or null when all are in use.
    public SceneObject? Prepare(SceneObject template)
    {
        if (pools.TryGetValue(template, out var idle)) return idle.FindLast(static one => one.Copy.Exists()).Copy;
        var instance = template.Copy(Bed);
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
        instance.SetParent(Bed);
        LetOneGo();
    }

    /// Whoever looks at everything once would otherwise have all of it in memory for good. More than one at a time could be felt.
    void LetOneGo()
    {
        foreach (var idle in pools.Values)
        {
            if (idle.Count == 0 || Loop.UnscaledNow < idle[0].Since + Patience) continue;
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

    /// Whatever its last user did with it, it begins where the template stands.
    static void Place(SceneObject instance, SceneObject template)
    {
        (instance.LocalRotation, instance.LocalScale) = (template.LocalRotation, template.LocalScale);
        if (instance.Rectangle is { } rectangle) rectangle.AnchoredPosition = template.Rectangle!.AnchoredPosition;
        else instance.LocalPosition = template.LocalPosition;
    }
}

/// The global pool, in the words of what it serves.
public static class PoolExtensions
{
    static Pool Global => Pool.Global ?? throw new InvalidOperationException("There is no global pool before the canvas.");

    public static SceneObject AddChild(this Rectangle parent, SceneObject template) => Global.Spawn(template, parent.Object);
    public static T AddChild<T>(this Rectangle parent, T template) where T : Component => parent.AddChild(template.Object).Get<T>()!;
    public static SceneObject Spawn(this SceneObject template, SceneObject? parent) => Global.Spawn(template, parent);
    public static void Remove(this SceneObject instance) => Global.Remove(instance);
}
