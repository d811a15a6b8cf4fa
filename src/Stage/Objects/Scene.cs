namespace Stage;

/// All scene objects outside templates, as trees below their roots.
public static class Scene
{
    static List<SceneObject> roots => Cast.Current.Roots;
    static List<SceneObject> destroyQueue => Cast.Current.DestroyQueue;

    public static IReadOnlyList<SceneObject> Roots => roots;

    /// All components of a type in the scene; those on inactive objects only when asked for.
    public static IEnumerable<T> All<T>(bool inactive = false) where T : class => roots.ToArray().SelectMany(root => root.AllBelow<T>(inactive));

    /// Destroys every root that isn't persistent, to change to another scene.
    public static void Clear()
    {
        foreach (var root in roots.ToArray())
            if (!root.Persistent) root.Destroy();
    }

    internal static void Add(SceneObject root) => roots.Add(root);
    internal static void Remove(SceneObject root) => roots.Remove(root);
    internal static int IndexOf(SceneObject root) => roots.IndexOf(root);

    internal static void Move(SceneObject root, int index)
    {
        roots.Remove(root);
        roots.Insert(Math.Clamp(index, 0, roots.Count), root);
    }

    internal static void DestroyAtEndOfFrame(SceneObject dead) => destroyQueue.Add(dead);

    internal static void DestroyPending()
    {
        for (int i = 0; i < destroyQueue.Count; i++) destroyQueue[i].FinishDestroy();
        destroyQueue.Clear();
    }

    internal static void Reset()
    {
        foreach (var root in roots.ToArray()) root.DestroyNow();
        roots.Clear();
        destroyQueue.Clear();
    }
}
